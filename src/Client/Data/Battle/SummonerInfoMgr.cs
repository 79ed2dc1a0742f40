namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of what skills can summon.</summary>
public sealed class SummonerInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public SummonerList aSummonerList = SchemeTable.CreateEmpty<SummonerList>();

    /// <summary>Returns a kind of summoned units, not their summoner; null for an unknown id.</summary>
    public SummonerInfo? GetSummonerInfo(int Id) => aSummonerList._List.GetValueOrDefault(Id);
}
