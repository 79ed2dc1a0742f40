using System.Globalization;
using Vantor.UI.UIAnimation.CurveAnimation;

namespace Vantor.UI.UIAnimation;

/// <summary>Called when an animation's time is over.</summary>
public delegate void UIAnimationOver(object? obj);

/// <summary>
/// Plays the animations that a skin defines for an object. With
/// <c>&lt;Add component="UIAnimationCtrl" Animations="1:77 2:78" /&gt;</c>, index 1 plays animation 77 of the table.
/// </summary>
[ForContent]
public sealed partial class UIAnimationCtrl : Component
{
    /// <summary>Index of the animation that plays when the object is first shown; -1 for none.</summary>
    public int AutoPlayId = -1;

    [Saved] private List<UIAnimationCtrlInfo> AnimationInfoList = [];

    /// <summary>Running id of the last animation: a new number each time an animation starts; -1 for none.</summary>
    private int _RunningId = -1;

    /// <summary>Seconds that the current animation takes.</summary>
    private float Duration;

    /// <summary>Seconds until the callback is called; counted only if there is one.</summary>
    private float _secondsLeft;
    private UIAnimationOver? OnUIAnimationOver;

    /// <summary>The argument for the callback.</summary>
    private object? CallbackObj;

    /// <summary>Whether the animation ends where it began, because it was rewound or played backwards.</summary>
    private bool _endsAtStart;

    /// <summary>Seconds until a delayed animation begins; 0 for none.</summary>
    private float _DelayTime;
    private Action? _delayed;

    /// <summary>Pairs of an index and the id of an animation.</summary>
    public string Animations
    {
        set => AnimationInfoList = [.. value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static pair => pair.Split(':')).Select(static pair =>
            new UIAnimationCtrlInfo(int.Parse(pair[0], CultureInfo.InvariantCulture), int.Parse(pair[1], CultureInfo.InvariantCulture)))];
    }

    /// <summary>Whether an animation was played and not stopped. Stays true after the animation's end.</summary>
    public bool IsRunning => _RunningId != -1;

    /// <summary>Index of the last animation; -1 after it was stopped, or after its callback was called.</summary>
    public int GetRunningIndex { get; private set; } = -1;

    /// <summary>
    /// Plays an animation from the beginning, and rewinds the former one. Returns the running id, by which <see cref="UIAnimationPlayer.Stop"/> can stop
    /// the animation; -1 for an unknown index.
    /// </summary>
    /// <param name="listPosition">Position of the object in a list whose items begin their animations one after another.</param>
    /// <param name="AutoKill">Whether the animation is forgotten at its end. Otherwise it can be played again, or backwards.</param>
    /// <param name="callback">Called when the duration is over, but not if the animation is stopped. Never called for an endless one.</param>
    public int Play(int IndexId, int listPosition, bool AutoKill, UIAnimationOver? callback = null, object? obj = null)
    {
        _DelayTime = 0;
        var player = UIAnimationPlayer.GetInstance();
        if (IsRunning)
        {
            player.Rewind(_RunningId);
            player.Stop(_RunningId); // otherwise, an animation that was kept to be played again would stay in memory
        }
        _RunningId = -1;
        _endsAtStart = false;
        OnUIAnimationOver = null;
        CallbackObj = obj;
        foreach (var info in AnimationInfoList)
        {
            if (info.IndexId == IndexId && player.Play(Owner, info.AnimationId, listPosition, AutoKill) is { } played)
            {
                _RunningId = played.RunningId;
                Duration = played.Duraton;
                _secondsLeft = played.Duraton;
                OnUIAnimationOver = callback;
            }
        }
        Enabled = true;
        GetRunningIndex = IndexId;
        return _RunningId;
    }

    public int Play(int IndexId, UIAnimationOver? callback = null, object? obj = null) => Play(IndexId, listPosition: 1, AutoKill: true, callback, obj);

    /// <summary>
    /// Plays an animation after a delay in seconds, unless another one is played in the meantime. Without a delay, ignores
    /// <paramref name="listPosition"/> and <paramref name="AutoKill"/>.
    /// </summary>
    /// <param name="begun">Called when the animation starts, with <paramref name="obj"/> and the running id.</param>
    public void Play(float delay, Action<object?, int>? begun, int IndexId, int listPosition = 1, bool AutoKill = true, UIAnimationOver? callback = null, object? obj = null)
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
            var id = Play(IndexId, listPosition, AutoKill, callback, obj);
            begun?.Invoke(obj, id);
        };
        Enabled = true;
    }

    /// <summary>Stops the animation without calling the callback.</summary>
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

    /// <inheritdoc cref="IPlayer.Rewind"/>
    public void Rewind() => ControlAnimation(UIAnimationPlayer.GetInstance().Rewind, toStart: true);

    public void PlayBackwards() => ControlAnimation(UIAnimationPlayer.GetInstance().PlayBackwards, toStart: true);

    public void PlayForward() => ControlAnimation(UIAnimationPlayer.GetInstance().PlayForward);

    /// <inheritdoc cref="IPlayer.Complete"/>
    public void Complete() => ControlAnimation(UIAnimationPlayer.GetInstance().Complete);

    /// <summary>Restarts the time until the callback is called.</summary>
    public void ResetDuration() => _secondsLeft = Duration;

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
        _secondsLeft -= Time.Delta;
        if (_secondsLeft <= 0)
        {
            var call = OnUIAnimationOver;
            OnUIAnimationOver = null;
            Enabled = false;
            GetRunningIndex = -1;
            call(CallbackObj);
        }
    }

    /// <summary>
    /// Completes the animation when the object is hidden, or rewinds it if it was played backwards. An endless animation doesn't change.
    /// </summary>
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

    /// <param name="control">Method of the <see cref="UIAnimationPlayer"/> that is called with the running id.</param>
    /// <param name="toStart">Whether the animation then ends where it began.</param>
    private void ControlAnimation(Action<int> control, bool toStart = false)
    {
        _endsAtStart = toStart;
        control(_RunningId);
        ResetDuration();
    }
}
