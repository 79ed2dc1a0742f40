namespace Vantor.UI.Quest;

/// <summary>A row with a weekly quest.</summary>
public sealed class WeeklyButton : DailyButton
{
    protected override float DelayRefesh => 2; // seconds until the quest panel is updated after a reward
}
