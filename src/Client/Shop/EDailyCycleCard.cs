namespace Vantor.Sys.Mall;

/// <summary>The cards that pay day by day, by their numbers in the mall.</summary>
public enum EDailyCycleCard
{
    WeeklyCard = 37,
    MonthlyCard = 38,
}
