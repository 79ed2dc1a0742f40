namespace Vantor.DevTools.Dungeons;

/// <summary>
/// The messages between the parts of the dungeon editor. When a plot is selected, its <see cref="DungeonToolBuilding"/> itself is sent as the message.
/// </summary>
public static class MessageEnum
{
    /// <summary>Plots were added or removed. Nothing receives this message yet.</summary>
    public readonly record struct OnRefreshDungeonInfo;

    /// <summary>The dungeon was changed, opened or closed.</summary>
    /// <param name="changed">Whether the dungeon now has unsaved changes.</param>
    public readonly record struct EditorChanged(bool changed);

    /// <summary>A dungeon was created or opened.</summary>
    public readonly record struct EnterDungeon;

    /// <summary>Sets the colour of the outline around the selected plot.</summary>
    public readonly record struct ChangeOutlineColor(Color _color);

    /// <summary>Sets the callback for the list of heroes. It is called with the id of the hero whom the user chooses; below 1 for no hero.</summary>
    public readonly record struct OnSelectChatacter(Action<int> OnSelectedID);

    /// <summary>Lists a plot's slots for heroes, and marks them on the ground.</summary>
    public readonly record struct OnGarrisonList(int PlotId);

    /// <summary>Shows the soldier of a plot.</summary>
    public readonly record struct OnGarrisonSoldier(int PlotId);

    /// <summary>A slot for a hero, on the selected plot, was tapped.</summary>
    /// <param name="DataIdx">Index of the slot in the list of the plot's slots for heroes.</param>
    public readonly record struct OnSelectGarrisonBase(int DataIdx, Vector2 screenPos);
}
