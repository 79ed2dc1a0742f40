namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a lord, a strong monster that many players attack together.</summary>
public sealed class LordMonsterView : MonsterView
{
    protected override HUDType? Label => HUDType.Monster;
}
