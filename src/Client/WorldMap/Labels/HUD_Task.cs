namespace Vantor.Game.WorldMap;

/// <summary>A person has a quest for the player, or waits for its end.</summary>
public sealed class HUD_Task : HUD_2D_Base
{
    protected override Vector3 worldOffest => new(0, 162, 68);

    public override void RefreshUI(object? param)
    {
    }

    protected override void OnSecond(float elapsed)
    {
        if (LabelContents.IsQuestOver(data))
        {
            Remove();
        }
    }
}
