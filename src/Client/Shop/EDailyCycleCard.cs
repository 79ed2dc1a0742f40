namespace Vantor.Sys.Mall;

/// <summary>The cards with daily rewards, by their ids in the mall.</summary>
public enum EDailyCycleCard
{
    WeeklyCard = 37,
    MonthlyCard = 38,
}
