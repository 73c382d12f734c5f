/*
 * Supplies the words of the clothes shop and the wardrobe: headings for the kinds of garment,
 * where a prize comes from, and what can be done with the piece chosen. English comes first in
 * each pair, Arabic second.
 */
namespace Game.Content;

public static class ClothesTexts
{
    /// <summary>
    /// Buy is the only one with a placeholder, {0} for the price, and has to be formatted before it
    /// is shown.
    /// </summary>
    public static readonly StringLocalized
        Shop = new("Clothes shop", "محل الملابس"),
        Wardrobe = new("Your wardrobe", "خزانة ملابسك"),
        ChangeClothes = new("Change clothes", "غيّر ملابسك"),
        ComeIn = new("Come in! Trying things on is free.", "تفضل وألقِ نظرة، فالتجربة مجانية."),
        LookAround = new("Look around", "ألقِ نظرة"),
        Hats = new("Hats", "قبعات"),
        Glasses = new("Glasses", "نظارات"),
        Shirts = new("Tops", "قمصان"),
        Trousers = new("Trousers", "بناطيل"),
        Shoes = new("Shoes", "أحذية"),
        Robes = new("Robes", "أثواب"),
        Barber = new("Barber", "الحلاق"),
        FromSeason = new("A prize of the season pass", "جائزة من بطاقة الموسم"),
        FromHeaven = new("Falls from the sky in a chest", "يهبط من السماء في صندوق"),
        Wear = new("Put on", "ارتدِ"),
        TakeOff = new("Take off", "اخلع"),
        Buy = new("Buy: {0}", "اشترِ: {0}"),
        Wearing = new("Wearing", "عليك الآن"),
        Yours = new("Yours", "لك"),
        Choose = new("Pick something", "اختر شيئًا");
}
