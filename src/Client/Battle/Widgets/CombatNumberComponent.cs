using Vantor.Battle.Pools;

namespace Vantor.Battle.Widgets;

/// <summary>A number that rises from an entity, and returns to its pool after a second.</summary>
public sealed class CombatNumberComponent : Component
{
    /// <summary>Seconds for which the number is visible.</summary>
    private const float Duration = 1.05f;

    /// <summary>Passes values to the shader. All numbers share this block, because renderers copy the values.</summary>
    private static readonly PropertyBlock _values = new();

    private Actor? actor;
    private Animator? animator;
    private NumberComponent? numComp;
    private E_NumAnimType animType = E_NumAnimType.Skill;
    private float _secondsLeft;

    /// <summary>Sets the look of the number. Call this before <see cref="SetNumber"/>.</summary>
    public void SetAnimType(E_NumAnimType type) => animType = type;

    /// <summary>Shows a number with its sign, or the word "Miss", and starts the animation.</summary>
    public void SetNumber(string num)
    {
        if (num == "" || numComp == null)
        {
            return;
        }
        numComp.Set(animType.GetShowType(), num, _values);
        if (animator != null)
        {
            animator.SetTrigger(animType.GetTrigger());
        }
        _secondsLeft = Duration;
    }

    protected override void Created()
    {
        actor = GetComponent<Actor>();
        animator = Owner.GetComponentInChildren<Animator>(includeInactive: true);
        numComp = Owner.GetComponentInChildren<NumberComponent>(includeInactive: true);
    }

    protected override void Frame()
    {
        if (_secondsLeft <= 0)
        {
            return;
        }
        _secondsLeft -= Time.Delta;
        if (_secondsLeft <= 0)
        {
            Sys_ActorPoolMgr.ReturnActor(actor);
        }
    }
}
