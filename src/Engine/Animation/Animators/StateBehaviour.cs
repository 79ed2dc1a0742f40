namespace Vantor.Engine;

/// <summary>Hears when an animator enters and leaves a state. Every animator has its own; public fields come with the state.</summary>
public abstract class StateBehaviour
{
    public virtual void Entered(Animator animator)
    {
    }

    public virtual void Left(Animator animator)
    {
    }
}
