namespace Vantor.Game.WorldMap;

/// <summary>The mark above an NPC to whom a quest leads the player. Not used: NPCs have a <see cref="HUD_3D_Task"/>.</summary>
public sealed class HUD_Task : HUD_2D_Base
{
    protected override Vector3 worldOffest => new(0, 162, 68);

    public override void RefreshUI(object? param)
    {
        // the mark always looks the same
    }

    protected override void OnSecond(float elapsed)
    {
        if (LabelContents.IsNpcWithoutQuest(data))
        {
            Remove();
        }
    }
}
