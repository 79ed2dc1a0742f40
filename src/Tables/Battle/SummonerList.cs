namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the units that skills summon during a battle.</summary>
[Table("Summoner.txt")]
public sealed class SummonerList
{
    public Dictionary<int, SummonerInfo> _List;
}

/// <summary>A kind of summoned units.</summary>
public sealed class SummonerInfo
{
    [RowId] public int Id;
    [Unread] public int Mark;
    [Unread][TextId] public int NameId;
    /// <summary>Type of the summoned unit. Only 2 is supported: a unit from the table of heroes.</summary>
    public int SummonType;
    [Unread] public int AffectWidth;
    [Unread] public int AffectLength;
    /// <summary>Milliseconds until the summoned units disappear; 0 if they stay until they are defeated.</summary>
    public int LastTime;
    [Unread] public int HeartbeatTime;
    /// <summary>Id of the summoned hero, who has one star and the level of the summoner.</summary>
    public int SummonValue;
    [Unread] public byte BattleType;
    [Unread] public byte PropertyType;
    [Unread] public byte Effect;
    /// <summary>Number of units to summon.</summary>
    public byte Quantity;
    [Unread] public int Enhance;
    [Unread] public int BufferID;
    [Unread] public short HpEnhance;
    [Unread] public byte SubType;
    [Unread] public byte PositionType;
}
