using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Solider.Data;

/// <summary>A soldier. His star is his level.</summary>
public sealed partial class SoliderData : HeroData
{
    /// <summary>The server's second at which he reaches the next level, or 0.</summary>
    public ulong _UpgradeTime;

    /// <summary>As <see cref="_UpgradeTime"/>, after a rise that is due.</summary>
    public ulong UpgradeTime
    {
        get
        {
            GetLeftUpgradeTime();
            return _UpgradeTime;
        }
    }

    /// <summary>Seconds until he reaches the next level, or 0. At the end he rises.</summary>
    public int GetLeftUpgradeTime()
    {
        if (_UpgradeTime == 0)
        {
            return 0;
        }
        var now = SysMgr.GetInstance().ServerTime_Second;
        if (now < _UpgradeTime)
        {
            return (int)(_UpgradeTime - now);
        }
        SoliderSys.GetInstance().SoliderUpgradeOver(this);
        _UpgradeTime = 0;
        return 0;
    }
}
