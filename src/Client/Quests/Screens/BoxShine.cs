using Vantor.UI.UIAnimation;

namespace Vantor.UI.Quest;

/// <summary>Makes a reward box tremble in front of a light while it can be opened.</summary>
public sealed class BoxShine : Component
{
    /// <summary>Id of the running animation; 0 for none.</summary>
    private int _animationId;

    /// <summary>Starts or stops the trembling and the light.</summary>
    /// <param name="light">The object behind the box. Its first child is the glow.</param>
    public void Show(SceneObject light, bool isOn)
    {
        const int trembleAnimation = 77;
        light.SetActive(isOn);
        if (isOn && _animationId == 0)
        {
            _animationId = UIAnimationPlayer.GetInstance().Play(Owner, trembleAnimation)?.RunningId ?? 0;
            var glow = light.Transform.Child(0);
            Tween.KillAll(glow);
            glow.TweenScale(new Vector3(1.1f), 0.7f).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
        }
        else if (!isOn)
        {
            StopTrembling();
        }
    }

    protected override void Destroyed() => StopTrembling();

    private void StopTrembling()
    {
        UIAnimationPlayer.GetInstance().Rewind(_animationId);
        UIAnimationPlayer.GetInstance().Stop(_animationId);
        _animationId = 0;
    }
}
