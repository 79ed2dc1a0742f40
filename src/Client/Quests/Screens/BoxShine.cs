using Vantor.UI.UIAnimation;

namespace Vantor.UI.Quest;

/// <summary>Makes a chest tremble in front of a light while it can be opened.</summary>
public sealed class BoxShine : Component
{
    /// <summary>Id of the running animation; 0 for none.</summary>
    private int _trembling;

    /// <param name="light">The object behind the chest. Its first child is the glow.</param>
    public void Show(SceneObject light, bool isOn)
    {
        const int trembling = 77;
        light.SetActive(isOn);
        if (isOn && _trembling == 0)
        {
            _trembling = UIAnimationPlayer.GetInstance().Play(Owner, trembling, IndexId: 1)?.RunningId ?? 0;
            var glow = light.Transform.Child(0);
            Tween.KillAll(glow);
            glow.TweenScale(new Vector3(1.1f), 0.7f).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
        }
        else if (!isOn)
        {
            Rest();
        }
    }

    protected override void Destroyed() => Rest();

    private void Rest()
    {
        UIAnimationPlayer.GetInstance().Rewind(_trembling);
        UIAnimationPlayer.GetInstance().Stop(_trembling);
        _trembling = 0;
    }
}
