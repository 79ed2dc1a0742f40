namespace Vantor.Game.WorldMap;

/// <summary>The mark above an NPC to whom a quest leads the player.</summary>
public sealed class HUD_3D_Task : HUD_3D_Base
{
    protected override Vector3 OffsetFromUnit => new(0, 170, 0);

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
