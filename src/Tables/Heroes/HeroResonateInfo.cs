namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the seats for heroes at the resonance crystal, and their prices.</summary>
[Table("HeroResonate.txt")]
public sealed class HeroResonateInfo
{
    /// <summary>Number of seats that the page shows.</summary>
    public short SumSeat;
    /// <summary>Price for skipping 180 seconds of the waiting time, in gems.</summary>
    public short ResPrice;
    /// <summary>Seconds for which a seat stays closed after a hero has left it.</summary>
    public int LeaveCd;
    public List<ResSeatInfo> ResSeatInfoList;
}

/// <summary>A seat at the resonance crystal, with its price.</summary>
public sealed class ResSeatInfo
{
    /// <summary>Type of the resource that the seat costs.</summary>
    public short ResType;
    /// <summary>Amount of the resource.</summary>
    public int ResNum;
}
