namespace Game.Content;

public static class ClothesTexts
{
    public static readonly StringLocalized
        Shop = new("Clothes shop", "متجر الملابس"),
        Wardrobe = new("Your wardrobe", "خزانة ملابسك"),
        ChangeClothes = new("Change clothes", "غيّر ملابسك"),
        ComeIn = new("Come in, have a look. Trying on costs nothing.", "تفضل وألقِ نظرة، فالتجربة مجانية."),
        LookAround = new("Look around", "ألقِ نظرة"),
        Hats = new("Hats", "قبعات"),
        Glasses = new("Glasses", "نظارات"),
        Shirts = new("Tops", "قمصان"),
        Trousers = new("Trousers", "سراويل"),
        Shoes = new("Shoes", "أحذية"),
        Robes = new("Robes", "أثواب"),
        Barber = new("Barber", "الحلاق"),
        SeasonOnly = new("A prize of the season", "جائزة من جوائز الموسم"),
        Wear = new("Wear it", "البسها"),
        TakeOff = new("Take it off", "اخلعها"),
        Buy = new("Buy: {0}", "اشترِ: {0}"),
        Wearing = new("You wear it", "تلبسها"),
        Yours = new("Yours", "لك"),
        Choose = new("Pick something", "اختر شيئًا");
}
