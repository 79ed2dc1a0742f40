namespace Vantor.DevTools.Dungeons;

/// <summary>What the parts of the editor tell each other, beside the plot that was chosen, which speaks for itself.</summary>
public static class MessageEnum
{
    /// <summary>Plots have come or gone.</summary>
    public readonly record struct OnRefreshDungeonInfo;

    public readonly record struct EditorChanged(bool changed);

    public readonly record struct EnterDungeon;

    public readonly record struct ChangeOutlineColor(Color _color);

    /// <summary>Who hears of the hero that is chosen from the list; below 1 for nobody.</summary>
    public readonly record struct OnSelectChatacter(Action<int> OnSelectedID);

    public readonly record struct OnGarrisonList(int PlotId);

    public readonly record struct OnGarrisonSoldier(int PlotId);

    public readonly record struct OnSelectGarrisonBase(int DataIdx, Vector2 screenPos);
}
