namespace Vantor.Data.Scheme.Info;

/// <summary>The seats of hero resonance and their prices.</summary>
[Table("HeroResonate.txt")]
public sealed class HeroResonateInfo
{
    /// <summary>Seats shown.</summary>
    public short SumSeat;
    /// <summary>Gems for every 180 seconds of waiting that are skipped.</summary>
    public short ResPrice;
    /// <summary>Seconds that a seat stays closed after a hero has left it.</summary>
    public int LeaveCd;
    public List<ResSeatInfo> ResSeatInfoList;
}

public sealed class ResSeatInfo
{
    /// <summary>The resource that the seat costs.</summary>
    public short ResType;
    public int ResNum;
}
