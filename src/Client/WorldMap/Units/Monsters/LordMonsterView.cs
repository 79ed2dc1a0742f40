namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a lord, the strongest kind of monster.</summary>
public sealed class LordMonsterView : MonsterView
{
    protected override HUDType? Label => HUDType.Monster;
}
