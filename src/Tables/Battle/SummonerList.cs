namespace Vantor.Data.Scheme.Info;

/// <summary>What skills summon into a battle.</summary>
[Table("Summoner.txt")]
public sealed class SummonerList
{
    public Dictionary<int, SummonerInfo> _List;
}

public sealed class SummonerInfo
{
    [RowId] public int Id;
    [Unread] public int Mark;
    [Unread][TextId] public int NameId;
    /// <summary>2: units of the table of heroes, the only kind that comes.</summary>
    public int SummonType;
    [Unread] public int AffectWidth;
    [Unread] public int AffectLength;
    /// <summary>Milliseconds until they are gone; 0: they stay until they fall.</summary>
    public int LastTime;
    [Unread] public int HeartbeatTime;
    /// <summary>Who comes, at his first star and at the level of the one who calls him.</summary>
    public int SummonValue;
    [Unread] public byte BattleType;
    [Unread] public byte PropertyType;
    [Unread] public byte Effect;
    /// <summary>How many.</summary>
    public byte Quantity;
    [Unread] public int Enhance;
    [Unread] public int BufferID;
    [Unread] public short HpEnhance;
    [Unread] public byte SubType;
    [Unread] public byte PositionType;
}
