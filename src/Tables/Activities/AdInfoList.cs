namespace Vantor.Data.Scheme.Info;

/// <summary>How often each kind of rewarded advert may be watched.</summary>
[Table("Ad.txt")]
public sealed class AdInfoList
{
    /// <summary>By advert type.</summary>
    public Dictionary<int, AdInfo> _List;
}

public sealed class AdInfo
{
    [RowId] public short type;
    /// <summary>Rewards a day.</summary>
    public int timesPerDay;
    /// <summary>Seconds between two rewards.</summary>
    public long cooling;
}
