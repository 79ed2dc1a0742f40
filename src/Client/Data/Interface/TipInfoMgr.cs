namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the tips on the loading screen.</summary>
public sealed class TipInfoMgr
{
    public TipInfo _TipInfo = SchemeTable.Read<TipInfo>();

    /// <summary>Returns a random tip. The first and the last tip in the table are only used if there are no others.</summary>
    public string GetRandomTip()
    {
        var tips = _TipInfo.TipList;
        return tips.Count switch
        {
            0 => "",
            1 => Text(tips[0]),
            _ => Text(tips[Random.Shared.Next(1, Math.Max(tips.Count - 1, 2))]),
        };
    }
}
