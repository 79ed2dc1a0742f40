using Vantor.SDK;

namespace Vantor.UI.Compents;

/// <summary>Shows on the object's label how much time is left or has passed, or a running clock.</summary>
public sealed class TimeTextCtrl : Component
{
    private const double _lastHalfHour = 1800; // seconds

    /// <summary>The object's label; null before the start and after <see cref="Stop"/>.</summary>
    private Label? _Text;
    /// <summary>1 if the label counts down, -1 if it counts up.</summary>
    private int iCountDown;
    /// <summary>Whether <see cref="TimeOverEvent"/> has been raised.</summary>
    private bool CallTimeOverEvent;

    /// <summary>Whether counting up ends at a limit.</summary>
    private bool isLimit;
    /// <summary>Seconds at which counting up ends.</summary>
    private double limitTime;
    /// <summary>Whether times of less than an hour are shown without the hours.</summary>
    private bool hideHour;
    /// <summary>Whether another text is shown in the last half hour.</summary>
    private bool ChangeText;
    /// <summary>Id of the text for the last half hour.</summary>
    private int _TextId;
    /// <summary>The text around the time, with "{0}" in its place; null for the time alone. For RankType, the text before the time.</summary>
    private string? styleTxt;
    private bool isStop;
    private TimeTextType _TimeTextType;

    /// <summary>The device's clock at the last frame, in milliseconds; null at the start, and while <see cref="SysTimer"/> updates the time.</summary>
    private long? _lastFrame;

    /// <summary>The device's clock when <see cref="ShowTime"/> was last called, in milliseconds. The clock continues while the device sleeps.</summary>
    private long _setTime;

    public delegate void OnTimeOver();

    /// <summary>Raised once, when the countdown is over or the limit is reached.</summary>
    public event OnTimeOver? TimeOverEvent;

    /// <summary>The current time in seconds.</summary>
    public double _Time { get; private set; }

    /// <summary>Sets the time and its format. The label shows them within a second. After <see cref="Stop"/>, also call <see cref="Restart"/>.</summary>
    /// <param name="t">Seconds. For <see cref="TimeTextType.MonthDayHourMin"/>, the UTC time in seconds since 1970.</param>
    /// <param name="CountDown">Whether the label counts down; otherwise it counts up.</param>
    /// <param name="styleTxt">The text around the time, with "{0}" in its place; null for the time alone. For <see cref="TimeTextType.RankType"/>,
    /// the text before the time.</param>
    /// <param name="isLimit">Whether counting up ends at <paramref name="limitTime"/>.</param>
    /// <param name="hideHour">Whether times of less than an hour are shown without the hours. Only for <see cref="TimeTextType.FullTime_Days"/>.</param>
    /// <param name="changeText">Whether the text <paramref name="textId"/> replaces everything in the last half hour. Only
    /// for <see cref="TimeTextType.DayAndHourType"/> with a <paramref name="styleTxt"/>.</param>
    public void ShowTime(
        double t, bool CountDown = true, string? styleTxt = null, bool isLimit = false, float limitTime = 0,
        TimeTextType aType = TimeTextType.FullTime, bool hideHour = false, bool changeText = false, int textId = 0)
    {
        _Time = t;
        _lastFrame = null; // the time since the last frame doesn't count
        _setTime = SystemClockHelper.ElapsedRealtime;
        iCountDown = CountDown ? 1 : -1;
        CallTimeOverEvent = false;
        isStop = false;
        this.styleTxt = styleTxt;
        _TimeTextType = aType;
        this.hideHour = hideHour;
        ChangeText = changeText;
        _TextId = textId;
        this.isLimit = isLimit;
        if (!CountDown)
        {
            this.limitTime = limitTime;
        }
    }

    /// <summary>Starts a stopped label again, and shows its time at once. Call <see cref="ShowTime"/> before.</summary>
    /// <param name="handler">Added to <see cref="TimeOverEvent"/>.</param>
    public void Restart(OnTimeOver handler)
    {
        StartTimer();
        TimeOverEvent += handler;
    }

    /// <summary>Stops, and removes all handlers of <see cref="TimeOverEvent"/>.</summary>
    public void Stop()
    {
        isStop = true;
        _Text = null;
        SysTimer.GetInstance().RemoveOneSecondTimer(OnTimerEvent);
        TimeOverEvent = null;
    }

    protected override void Started()
    {
        if (_Text == null)
        {
            StartTimer();
            OnTimerEvent((SystemClockHelper.ElapsedRealtime - _setTime) / 1000f); // the time for which the object was hidden
        }
    }

    /// <summary>Updates the time while the game isn't being played, because <see cref="SysTimer"/> is paused then.</summary>
    protected override void Frame()
    {
        if (_Text == null || (SysMgr.GetInstance() != null && SysMgr.GetInstance().CurStatus == GameStatus.Playing))
        {
            _lastFrame = null;
            return;
        }
        var now = SystemClockHelper.ElapsedRealtime; // continues while the device sleeps
        OnTimerEvent((now - (_lastFrame ?? now)) / 1000f);
        _lastFrame = now;
    }

    protected override void Destroyed() => Stop();

    private void StartTimer()
    {
        _Text = GetComponent<Label>();
        SysTimer.GetInstance().AddOneSecondTimer(OnTimerEvent);
        OnTimerEvent(0);
    }

    private void OnTimerEvent(float elapsed)
    {
        if (isStop || _Text == null)
        {
            return;
        }
        _Time -= iCountDown * elapsed;
        var isOver = iCountDown > 0 ? _Time <= 0 : isLimit && _Time >= limitTime;
        if (isOver)
        {
            _Time = iCountDown > 0 ? 0 : limitTime;
        }
        if (isOver && !CallTimeOverEvent && TimeOverEvent != null)
        {
            CallTimeOverEvent = true;
            TimeOverEvent();
        }
        if (_Text != null) // a handler may have stopped it
        {
            _Text.Text = FormatTime();
        }
    }

    private string FormatTime()
    {
        if (_TimeTextType == TimeTextType.DayAndHourType && styleTxt != null && ChangeText && _Time <= _lastHalfHour)
        {
            return Text(_TextId);
        }
        var tools = UITools.GetInstance();
        var t = (float)_Time;
        var text = _TimeTextType switch
        {
            TimeTextType.FullTime => tools.FormateTime(t), // 01:02:03
            TimeTextType.Second => Math.Ceiling(_Time).ToString(),
            TimeTextType.DayAndHourType => tools.FormateTime6(t), // 2d 0h
            TimeTextType.RankType => styleTxt + tools.FormateTime2(t, isRetainTopTwo: false), // 1d2h3m4s
            TimeTextType.Hour_Min => tools.FormateTime7(t), // 26h3m
            TimeTextType.FullTime_Days => tools.FormateTime_With_Day(t, hideHour), // 1d 02:03:04
            TimeTextType.TwoTime => tools.FormateTime8(t), // 1d2h, but 2d instead of 2d0h
            TimeTextType.MonthDayHourMin => tools.FormateTime9((long)_Time), // a date: 12/23 04:50
            _ => throw new ArgumentOutOfRangeException(nameof(_TimeTextType), _TimeTextType, null),
        };
        return styleTxt == null || _TimeTextType == TimeTextType.RankType ? text : styleTxt.Replace("{0}", text);
    }
}
