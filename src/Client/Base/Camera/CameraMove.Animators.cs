namespace Vantor.Game.Map;

/// <content>The part with the animators of the camera, of the clouds and of the island's surroundings.</content>
public sealed partial class CameraMove
{
    private Animator? _motion;

    /// <summary>The animator of the clouds that hide a change of the scene; null until it has been found.</summary>
    private Animator? cloudMark;

    /// <summary>Returns the animator of the camera's own movements, such as rising from the island; null for none.</summary>
    internal Animator? CameraAnimator() => _motion == null ? _motion = GetComponent<Animator>() : _motion;

    /// <summary>Sets whether an animation may change the camera's position. The game's present animations never do.</summary>
    internal void SetRootMotion(bool isOn) => CameraAnimator().IfThere(motion => motion.RootMotion = isOn);

    private Animator? CloudsAnimator() => cloudMark == null ? cloudMark = CloudMask.Find() : cloudMark;

    /// <summary>Returns the animator of the island's surroundings. So far, it is always null.</summary>
    internal static Animator? SurroundingsAnimator()
    {
        var surroundings = MapData.GetInstance().MapObj[MapData.SurroundingsObject];
        return surroundings == null ? null : surroundings.GetComponent<Animator>();
    }

    /// <summary>Starts an animation of the camera and of the clouds.</summary>
    /// <param name="isHome">The animators' parameter "_isHome". Despite its name, it is false on the way home.</param>
    private void AnimateCameraAndClouds(string trigger, bool isHome)
    {
        SetFlag(CameraAnimator(), "_isHome", isHome);
        SetTrigger(CameraAnimator(), trigger);
        SetFlag(CloudsAnimator(), "_isHome", isHome);
        SetTrigger(CloudsAnimator(), trigger);
    }

    /// <summary>Starts an animation. The animator resets the trigger itself.</summary>
    private static void SetTrigger(Animator? animator, string name) => SetFlag(animator, name, true);

    private static void SetFlag(Animator? animator, string name, bool isOn)
    {
        if (animator != null)
        {
            animator.SetBool(name, isOn);
        }
    }
}
