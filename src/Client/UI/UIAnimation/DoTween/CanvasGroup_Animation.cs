namespace Vantor.UI.UIAnimation.DoTween;

/// <summary>Lets animations change the opacity of an object with its children. Invisible objects don't receive clicks.</summary>
public sealed class CanvasGroup_Animation : Component
{
    private CanvasGroup? cg;

    /// <summary>Opacity, from 0 to 1.</summary>
    public float alpha
    {
        get => Group.Alpha;
        set => SetAlpha(Group, value);
    }

    private CanvasGroup Group => cg != null ? cg : cg = Owner.GetOrAddComponent<CanvasGroup>();

    /// <summary>Sets the opacity at once. An invisible group receives no clicks.</summary>
    internal static void SetAlpha(CanvasGroup group, float alpha)
    {
        group.Alpha = alpha;
        group.TakesTouches = alpha > 0;
    }
}
