namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the limits for rewarded adverts, by type of advert.</summary>
[Table("Ad.txt")]
public sealed class AdInfoList
{
    /// <summary>Keyed by type of advert: 1 improves the result of an arena battle, 2 opens a reward box sooner.</summary>
    public Dictionary<int, AdInfo> _List;
}

/// <summary>A kind of advert that players can watch for a reward.</summary>
public sealed class AdInfo
{
    [RowId] public short type;
    /// <summary>Maximum number of rewards per day.</summary>
    public int timesPerDay;
    /// <summary>Seconds between two rewards.</summary>
    public long cooling;
}
