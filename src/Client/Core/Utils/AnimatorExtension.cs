namespace Vantor;

public static class AnimatorExtension
{
    /// <summary>As at the beginning.</summary>
    public static void ResetParameters(this Animator animator)
    {
        foreach (var parameter in animator.Parameters)
        {
            animator.SetFloat(parameter.Name, parameter.Default);
        }
    }

    /// <summary>In seconds.</summary>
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
