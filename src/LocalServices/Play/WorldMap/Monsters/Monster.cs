namespace Vantor.LocalServices;

/// <summary>A monster that players can attack.</summary>
internal abstract class Monster(ulong id, int npcId) : MapNpc(id, npcId)
{
    /// <summary>Ids of the users whose islands are attacking the monster.</summary>
    public List<ulong> Attackers { get; } = [];

    /// <summary>When the monster appears again, in seconds of the server clock; 0 while it is on the map.</summary>
    public long ReturnsAt { get; set; }

    public bool IsOnMap => ReturnsAt == 0;

    /// <summary>Seconds until the monster appears again after it was beaten or has left; <see cref="int.MaxValue"/> for never.</summary>
    public abstract int RespawnSeconds { get; }

    /// <summary>Levels that are added to the heroes of the monster's army.</summary>
    public virtual int ExtraHeroLevels => 0;
}
