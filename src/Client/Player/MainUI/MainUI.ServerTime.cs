namespace Vantor.UI.Main;

/// <summary>The server's clock, and its new days.</summary>
public sealed partial class MainUI
{
    private const ulong _secondsADay = 86_400;

    /// <summary>Seconds after midnight at which systems ask the server for the new day, and at which screens show it.</summary>
    private const int _overSecond1 = 2;
    private const int _overSecond2 = 7;

    private TimeTextCtrl _TimeTextCtrl = null!;

    /// <summary>A moment of the day that has been told last.</summary>
    private ulong _loginTime;
    private bool _isCrossDay;
    private float _crossSecond;

    public void ShowServerTime() => UITools.GetInstance().ShowServerTime(_TimeTextCtrl);

    private void InitServerTime()
    {
        _TimeTextCtrl = Controls.Get("Text_ServerTime").AddComponent<TimeTextCtrl>();
        ShowServerTime();
    }

    private void UpdateCrossDay(float dt)
    {
        var now = SysMgr.GetInstance().ServerTime_Second;
        if (_loginTime == 0 || now / _secondsADay == _loginTime / _secondsADay)
        {
            return;
        }
        if (!_isCrossDay && _crossSecond >= _overSecond1)
        {
            _isCrossDay = true;
            Loger.LogWarning("跨天 跨天 该请求的请求啦 {0}", _crossSecond);
            Post(SysMessageTypes.SMT_CrossDay, _overSecond1);
        }
        else if (_isCrossDay && _crossSecond >= _overSecond2)
        {
            Loger.LogWarning("跨天 已经过了{0} 秒了 该刷新的刷新啦 ", _overSecond2);
            Post(SysMessageTypes.SMT_CrossDay, _overSecond2);
            (_loginTime, _crossSecond, _isCrossDay) = (now, 0, false);
            return;
        }
        _crossSecond += dt;
    }
}
