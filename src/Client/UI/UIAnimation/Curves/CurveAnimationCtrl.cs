using static Vantor.UI.UIAnimation.CurveAnimation.CurveAnimationType;

namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Animates an object by curves. The component is disabled while no animation is playing.</summary>
public sealed partial class CurveAnimationCtrl : Component
{
    private readonly List<ICurveAnimation> CurveAnimationList = [];
    private CurveAnimationDataCollection _Data = null!;
    /// <summary>The current position in the animation, in seconds.</summary>
    private float _ETime;
    private bool isPlaying;
    /// <summary>1 if the animation plays forwards, -1 if it plays backwards.</summary>
    private int ForwardOrBackward = 1;

    /// <summary>Number of this animation, with which it can be stopped; -1 for none.</summary>
    internal int RunningId { get; set; } = -1;

    /// <summary>Whether <see cref="CurveAnimationPlayer"/> forgets the animation at its end. Otherwise, it can be played again.</summary>
    internal bool AutoKill { get; set; }

    internal bool IsPlaying
    {
        get => isPlaying;
        private set => Enabled = isPlaying = value;
    }

    internal void Init(CurveAnimationDataCollection data)
    {
        _Data = data;
        _ETime = 0;
        ForwardOrBackward = 1;
        CurveAnimationList.Clear();
        AddAnimations(data);
        IsPlaying = CurveAnimationList.Count > 0;
        if (isPlaying)
        {
            Show(new CurveTime(0)); // otherwise, the object would show its final state for a frame
        }
    }

    internal void Restart()
    {
        _ETime = 0;
        IsPlaying = true;
    }

    internal void Complete()
    {
        IsPlaying = false;
        Show(CurveTime.End);
    }

    internal void Rewind()
    {
        IsPlaying = false;
        foreach (var animation in CurveAnimationList)
        {
            animation.Rewind();
        }
    }

    internal void PlayBackwards() => Play(-1);

    internal void PlayForward() => Play(1);

    protected override void Frame()
    {
        _ETime += Time.SmoothDelta * ForwardOrBackward;
        Show(new CurveTime(_ETime));
        IsPlaying = ForwardOrBackward > 0 ? _ETime < _Data.Duration : _ETime > 0;
    }

    /// <summary>Completes the animation on <see cref="CurveAnimationPlayer.Stop"/> and when the object is hidden, unless it is endless.</summary>
    protected override void Deactivated()
    {
        if (isPlaying && _Data.Duration != CurveAnimationDataCollection.Endless)
        {
            Complete();
        }
    }

    private void Play(int direction)
    {
        ForwardOrBackward = direction;
        IsPlaying = true;
    }

    private void Show(CurveTime time)
    {
        foreach (var animation in CurveAnimationList)
        {
            animation.DoUpdate(time);
        }
    }

    private void AddAnimations(CurveAnimationDataCollection data)
    {
        if (data.Find(Position_X) != null || data.Find(Position_Y) != null)
        {
            CurveAnimationList.Add(new CurveAnimation_Position(Transform, data.Find(Position_X), data.Find(Position_Y)));
        }
        if (data.Find(Scale_X) != null || data.Find(Scale_Y) != null)
        {
            CurveAnimationList.Add(new CurveAnimation_Scale(Transform, data.Find(Scale_X), data.Find(Scale_Y)));
        }
        if (data.Find(Rotate_X) != null || data.Find(Rotate_Y) != null || data.Find(Rotate_Z) != null)
        {
            CurveAnimationList.Add(new CurveAnimation_Rotation(Transform, data.Find(Rotate_X), data.Find(Rotate_Y), data.Find(Rotate_Z)));
        }
        if (data.Find(CanvasGroupFade) is { } alpha)
        {
            CurveAnimationList.Add(new CurveAnimation_CanvasGroupFade(Owner.GetOrAddComponent<CanvasGroup>(), alpha));
        }
        if (!Owner.TryGetComponent<Image>(out var image))
        {
            return;
        }
        if (data.Find(ImageFade) is { } fade)
        {
            CurveAnimationList.Add(new CurveAnimation_ImageFade(image, fade));
        }
        if (data.Find(FillAmount) is { } amount)
        {
            CurveAnimationList.Add(new CurveAnimation_FillAmount(image, amount));
        }
    }
}
