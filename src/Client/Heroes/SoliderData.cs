using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Solider.Data;

/// <summary>A soldier of the player. Star is the soldier's level.</summary>
public sealed partial class SoliderData : HeroData
{
    /// <summary>Server time in seconds at which the soldier reaches the next level; 0 if no upgrade is under way.</summary>
    public ulong _UpgradeTime;

    /// <summary>Returns the seconds until the next level, or 0. Completes the upgrade when its time has come.</summary>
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
