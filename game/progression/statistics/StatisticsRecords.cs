/*
 * Gives each lifetime counter in the save a type of its own around one value. The types add
 * nothing to their base but the choice of number: int for whole counts, float for time.
 * StatisticsManager does the counting and writes the values.
 */
namespace Game.Progression;

/// <summary>A counter that achievements look at. The save names each by its own type.</summary>
public abstract class StatisticsElementSaveData<T> where T : struct
{
    public T value;
}

/// <summary>
/// Holds a copy: Announce overwrites it with the number of cars owned, as it does for houses and
/// level.
/// </summary>
public sealed class CarOwnedStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class ChickenMissionStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class DestroyStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class EnterDesertMapStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class EnterIndustrialMapStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class EcapeFromPoliceStatisticsElementSaveData : StatisticsElementSaveData<int>;
/// <summary>
/// In seconds, with fractions, so that short stretches add up; ValueOf divides by 60.
/// </summary>
public sealed class ExploreWithCarStatisticsElementSaveData : StatisticsElementSaveData<float>;
public sealed class ExploreWithWalkingStatisticsElementSaveData : StatisticsElementSaveData<float>;
public sealed class HouseOwnedStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class LevelUpStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class PaintCarStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class PizzaDeliveryStatisticsElementSaveData : StatisticsElementSaveData<int>;
public sealed class TaxiStatisticsElementSaveData : StatisticsElementSaveData<int>;
