namespace Vantor.Engine;

/// <summary>
/// Code that runs when an animator enters or leaves a state. Each animator has its own instance. The values of public fields come from
/// the file of the <see cref="AnimatorController"/>.
/// </summary>
public abstract class StateBehaviour
{
    public virtual void Entered(Animator animator)
    {
    }

    public virtual void Left(Animator animator)
    {
    }
}
