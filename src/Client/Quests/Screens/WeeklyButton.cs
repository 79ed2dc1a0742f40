namespace Vantor.UI.Quest;

/// <summary>A row with a weekly quest. After its rewards were claimed, it stays a little longer than a daily quest.</summary>
public sealed class WeeklyButton : DailyButton
{
    protected override float DelayRefesh => 2; // seconds
}
