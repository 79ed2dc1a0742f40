namespace Vantor.UI.MonsterSiege;

/// <summary>A ranking of the siege, which has rewards of its own.</summary>
public enum RankType
{
    Player = 1,
    Guild = 2,
}
