/*
 * Paints a car in one of its design's colours and keeps the choice in the saved game. On creation
 * the saved index is read and shown, without saving or signalling. SetColor and SetNextColor show
 * a colour, save it and then raise OnChangeColor.
 */
using Engine.Rendering;
using Game.Saves;

namespace Game.Vehicles;

/// <summary>The colour of a car: that of the saved game, until the player sprays another one.</summary>
public sealed class DynamicVehicleColor : Component
{
    public required VehicleEntity Entity { get; init; }
    public required CarDesign Design { get; init; }
    public required ModelInstance Look { get; init; }

    /// <summary>Tells which car has a new colour.</summary>
    public static Signal<EntityId> OnChangeColor { get; set; } = new();

    /// <summary>Its place among the colours of the design.</summary>
    public int CurrentPaintColorIndex { get; private set; }
    public Vector3 CurrentColor => ColorAt(CurrentPaintColorIndex);

    public Vector3 ColorAt(int index) => Colours.Linear(Design.Colours[index]);

    public void SetColor(int index)
    {
        // Comes first because it clamps: with 5 colours, index 7 becomes 4, and 4 is what gets
        // saved.
        Show(index);
        SaveDataManager.SaveData.vehicleDataContainer.SetVehicleColor(Entity.id, CurrentPaintColorIndex);
        OnChangeColor.Invoke(Entity.id);
    }

    /// <summary>
    /// Wraps round: after index 4 of 5 colours comes 0. The design needs at least one colour, or
    /// the remainder throws.
    /// </summary>
    public void SetNextColor() => SetColor((CurrentPaintColorIndex + 1) % Design.Colours.Count);

    public void LoadAndApplyColor()
    {
        var saved = SaveDataManager.SaveData.vehicleDataContainer.GetVehicleColor(Entity.id);
        if (saved < 0 || saved >= Design.Colours.Count)
        {
            Log.Warn($"The saved game gives '{Entity.id}' colour {saved}, which there is not; it gets its first one.");
            // Only the shown colour is replaced; the saved index stays as it was until SetColor
            // runs.
            saved = 0;
        }
        Show(saved);
    }

    protected override void OnCreated() => LoadAndApplyColor();

    private void Show(int index)
    {
        CurrentPaintColorIndex = Math.Clamp(index, 0, Design.Colours.Count - 1);
        Look.Paint = CurrentColor;
    }
}
