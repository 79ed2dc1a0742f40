namespace Vantor.UI.UIAnimation.DoTween;

/// <summary>Fades an object with its children. While they are invisible, they don't receive clicks.</summary>
public sealed class CanvasGroup_Animation : Component
{
    private CanvasGroup? cg;

    /// <summary>Opacity, from 0 to 1.</summary>
    public float alpha
    {
        get => Group.Alpha;
        set => Fade(Group, value);
    }

    private CanvasGroup Group => cg != null ? cg : cg = Owner.GetOrAddComponent<CanvasGroup>();

    /// <summary>Sets the opacity without an animation. An invisible group receives no clicks.</summary>
    internal static void Fade(CanvasGroup group, float alpha)
    {
        group.Alpha = alpha;
        group.TakesTouches = alpha > 0;
    }
}
