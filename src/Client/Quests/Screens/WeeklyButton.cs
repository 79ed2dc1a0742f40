namespace Vantor.UI.Quest;

/// <summary>A row with a weekly quest. After its rewards were claimed, the row stays a little longer than that of a daily quest.</summary>
public sealed class WeeklyButton : DailyButton
{
    protected override float DelayRefesh => 2; // seconds
}
