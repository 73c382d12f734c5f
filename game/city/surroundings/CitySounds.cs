/*
 * Creates the objects behind the city's ambient sounds, the hero's complaints, purchases and the
 * car radio.
 */
using Game.Content;
using Game.Progression;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>What is heard in the city besides what people and cars do.</summary>
public static class CitySounds
{
    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("Surroundings").Add(new AmbientSoundsPlayer { Plan = plan, Ambience = Ambience.City });
        new SceneObject("Hero's complaints").Add<OrvelSounds>();
        new SceneObject("Purchase sounds").Add<PurchaseAudioPlayer>();
        var radio = new SceneObject("Car radio");
        // The inner Add runs first, so the interface gets a controller that already sits on the
        // same object.
        radio.Add(new CarRadioUIController { Radio = radio.Add<CarRadioController>() });
    }
}
