using System.Globalization;
using Vantor.UI.UIAnimation.CurveAnimation;

namespace Vantor.UI.UIAnimation;

/// <summary>Called when an animation's time is over.</summary>
public delegate void UIAnimationOver(object? obj);

/// <summary>
/// Plays the animations that a skin has given an object: <c>&lt;Add component="UIAnimationCtrl" Animations="1:77 2:78" /&gt;</c>
/// plays number 77 of the table for index 1.
/// </summary>
public sealed partial class UIAnimationCtrl : Component
{
    /// <summary>Played as soon as the object is there; -1 for none.</summary>
    public int AutoPlayId = -1;

    [Saved] private List<UIAnimationCtrlInfo> AnimationInfoList = [];

    private int _RunningId = -1;
    private float Duration;

    /// <summary>Seconds until the end, while somebody waits for it.</summary>
    private float _left;
    private UIAnimationOver? OnUIAnimationOver;
    private object? CallbackObj;

    /// <summary>It was last sent back to its start.</summary>
    private bool _endsAtStart;
    private float _DelayTime;
    private Action? _delayed;

    /// <summary>Pairs of index and animation number.</summary>
    public string Animations
    {
        set => AnimationInfoList = [.. value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static pair => pair.Split(':')).Select(static pair =>
            new UIAnimationCtrlInfo(int.Parse(pair[0], CultureInfo.InvariantCulture), int.Parse(pair[1], CultureInfo.InvariantCulture)))];
    }

    public bool IsRunning => _RunningId != -1;

    /// <summary>The index last played, -1 once it is over.</summary>
    public int GetRunningIndex { get; private set; } = -1;

    /// <summary>Plays from the beginning; what still runs is put back to its start first. -1 when there is nothing of this index.</summary>
    /// <param name="ParamIndexId">The object's place in a list whose items start one after the other.</param>
    /// <param name="AutoKill">Off keeps the animation for playing it backwards or again.</param>
    /// <param name="callback">Called when its time is over, not when it is stopped. An endless one never ends.</param>
    public int Play(int IndexId, int ParamIndexId, bool AutoKill, UIAnimationOver? callback = null, object? obj = null)
    {
        _DelayTime = 0;
        var player = UIAnimationPlayer.GetInstance();
        if (IsRunning)
        {
            player.Rewind(_RunningId);
        }
        _RunningId = -1;
        _endsAtStart = false;
        OnUIAnimationOver = null;
        CallbackObj = obj;
        foreach (var info in AnimationInfoList)
        {
            if (info.IndexId == IndexId && player.Play(Owner, info.AnimationId, ParamIndexId, AutoKill) is { } played)
            {
                _RunningId = played.RunningId;
                Duration = played.Duraton;
                _left = played.Duraton;
                OnUIAnimationOver = callback;
            }
        }
        Enabled = true;
        GetRunningIndex = IndexId;
        return _RunningId;
    }

    public int Play(int IndexId, UIAnimationOver? callback = null, object? obj = null) => Play(IndexId, 1, true, callback, obj);

    /// <summary>Plays after a while. Playing anything else before that cancels it.</summary>
    /// <param name="begun">Told when it begins, with <paramref name="obj"/> and the running id.</param>
    public void Play(float delay, Action<object?, int>? begun, int IndexId, int ParamIndexId = 1, bool AutoKill = true, UIAnimationOver? callback = null, object? obj = null)
    {
        if (delay <= 0)
        {
            var running = Play(IndexId, callback, obj);
            begun?.Invoke(obj, running);
            return;
        }
        OnUIAnimationOver = null;
        _DelayTime = delay;
        _delayed = () =>
        {
            var id = Play(IndexId, ParamIndexId, AutoKill, callback, obj);
            begun?.Invoke(obj, id);
        };
        Enabled = true;
    }

    /// <summary>Ends it where it stands, without a call.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            UIAnimationPlayer.GetInstance().Stop(_RunningId);
            _RunningId = -1;
            GetRunningIndex = -1;
            Enabled = false;
        }
    }

    public void Rewind() => Steer(UIAnimationPlayer.GetInstance().Rewind, toStart: true);

    public void PlayBackwards() => Steer(UIAnimationPlayer.GetInstance().PlayBackwards, toStart: true);

    public void PlayForward() => Steer(UIAnimationPlayer.GetInstance().PlayForward);

    public void Complete() => Steer(UIAnimationPlayer.GetInstance().Complete);

    /// <summary>Whoever waits for the end waits the full time from now on.</summary>
    public void ResetDuration() => _left = Duration;

    protected override void Created()
    {
        if (AutoPlayId >= 0)
        {
            Play(AutoPlayId);
        }
        Enabled = IsRunning;
    }

    protected override void Frame()
    {
        if (_DelayTime > 0)
        {
            _DelayTime -= Time.Delta;
            if (_DelayTime <= 0)
            {
                _delayed!();
            }
            return;
        }
        if (OnUIAnimationOver == null)
        {
            return;
        }
        _left -= Time.Delta;
        if (_left <= 0)
        {
            var call = OnUIAnimationOver;
            OnUIAnimationOver = null;
            Enabled = false;
            GetRunningIndex = -1;
            call(CallbackObj);
        }
    }

    /// <summary>A hidden object comes back as the animation would have left it.</summary>
    protected override void Deactivated()
    {
        if (!IsRunning || Duration == CurveAnimationDataCollection.Endless)
        {
            return;
        }
        if (_endsAtStart)
        {
            Rewind();
            return;
        }
        Complete();
    }

    protected override void Destroyed() => Stop();

    private void Steer(Action<int> control, bool toStart = false)
    {
        _endsAtStart = toStart;
        control(_RunningId);
        ResetDuration();
    }
}
