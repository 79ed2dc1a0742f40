namespace Vantor.Game.WorldMap;

/// <summary>The models of a lord, the strongest kind of monster.</summary>
public sealed class LordMonsterView : MonsterView
{
    protected override HUDType? Label => HUDType.Monster;
}
