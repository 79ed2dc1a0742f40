namespace Vantor.DevTools.Dungeons;

/// <summary>
/// The messages between the parts of the editor. When a plot is selected, the <see cref="DungeonToolBuilding"/> itself is
/// sent as the message.
/// </summary>
public static class MessageEnum
{
    /// <summary>Plots were added or removed.</summary>
    public readonly record struct OnRefreshDungeonInfo;

    public readonly record struct EditorChanged(bool changed);

    public readonly record struct EnterDungeon;

    public readonly record struct ChangeOutlineColor(Color _color);

    /// <summary>Sets the callback for the choice in the list of heroes. The callback gets the id of the hero; below 1 for no hero.</summary>
    public readonly record struct OnSelectChatacter(Action<int> OnSelectedID);

    public readonly record struct OnGarrisonList(int PlotId);

    public readonly record struct OnGarrisonSoldier(int PlotId);

    public readonly record struct OnSelectGarrisonBase(int DataIdx, Vector2 screenPos);
}
