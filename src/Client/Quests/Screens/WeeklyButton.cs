namespace Vantor.UI.Quest;

/// <summary>A quest of the week. It stays a little longer when its rewards have been claimed.</summary>
public sealed class WeeklyButton : DailyButton
{
    protected override float DelayRefesh => 2;
}
