namespace Vantor.Data.Scheme.Mgr;

/// <summary>The tips that the loading screen shows.</summary>
public sealed class TipInfoMgr
{
    public TipInfo _TipInfo = SchemeTable.Read<TipInfo>();

    /// <summary>The first and the last of the table only frame the others, unless there are no others.</summary>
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
