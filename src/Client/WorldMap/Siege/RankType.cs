namespace Vantor.UI.MonsterSiege;

/// <summary>The rankings of the siege. Each has its own rewards.</summary>
public enum RankType
{
    Player = 1,
    Guild = 2,
}
