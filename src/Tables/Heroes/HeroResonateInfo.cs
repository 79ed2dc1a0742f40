namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the slots for heroes in the resonance crystal, and their prices.</summary>
[Table("HeroResonate.txt")]
public sealed class HeroResonateInfo
{
    /// <summary>Number of slots that the resonance crystal's screen shows, including those that the player hasn't bought yet.</summary>
    public short SumSeat;
    /// <summary>Price for skipping 180 seconds of the waiting time (<see cref="LeaveCd"/>), in gems.</summary>
    public short ResPrice;
    /// <summary>Seconds for which a slot stays closed after a hero has left it.</summary>
    public int LeaveCd;
    /// <summary>The slots in the order in which the player buys them.</summary>
    public List<ResSeatInfo> ResSeatInfoList;
}

/// <summary>A slot ("seat") of the resonance crystal, with its price.</summary>
public sealed class ResSeatInfo
{
    /// <summary>Type of the resource that the slot costs.</summary>
    public short ResType;
    /// <summary>Amount of the resource.</summary>
    public int ResNum;
}
