namespace Vantor.Data.Scheme.Info;

/// <summary>Table of how much more or less damage one race does to another.</summary>
[Table("RaceDamage.txt")]
public sealed class RaceDamageInfoList
{
    public List<RaceDamageInfo> _List;
}

/// <summary>The damage that one race does to the others.</summary>
public sealed class RaceDamageInfo
{
    public byte Race;
    public List<TargetRaceInfo> TargetRaceInfoList;
}

/// <summary>The damage to one race.</summary>
public sealed class TargetRaceInfo
{
    public byte TargetRace;
    /// <summary>Damage that the race does to the target's race, in ten-thousandths of the normal damage.</summary>
    public int DamageRate;
}
