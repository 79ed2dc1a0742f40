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
    public int Mark;
    [TextId] public int NameId;
    public int SummonType;
    public int AffectWidth;
    public int AffectLength;
    public int LastTime;
    public int HeartbeatTime;
    public int SummonValue;
    public byte BattleType;
    public byte PropertyType;
    public byte Effect;
    public byte Quantity;
    public int Enhance;
    public int BufferID;
    public short HpEnhance;
    public byte SubType;
    public byte PositionType;
}
