namespace Vantor;

/// <summary>Additions to <see cref="Animator"/>.</summary>
public static class AnimatorExtension
{
    /// <summary>Resets all parameters to their default values.</summary>
    public static void ResetParameters(this Animator animator)
    {
        foreach (var parameter in animator.Parameters)
        {
            animator.SetFloat(parameter.Name, parameter.Default);
        }
    }

    /// <summary>Returns the length of a clip in seconds, or <paramref name="otherwise"/> if there is no such clip.</summary>
    public static float GetAnimationClipLength(this Animator? animator, string name, float otherwise)
    {
        foreach (var clip in animator == null ? [] : animator.Clips)
        {
            if (clip.Name == name)
            {
                return clip.Length;
            }
        }
        return otherwise;
    }
}
