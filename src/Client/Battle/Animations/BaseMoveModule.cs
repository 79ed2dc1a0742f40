using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for walking entities. The animation is as fast as the movement.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class BaseMoveModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    /// <summary>Animation speed for an entity that walks one cell per second.</summary>
    private const float _animationSpeedPerCell = 0.3f;
    private const float _maxAnimationSpeed = 3;

    public override E_AnimState state => E_AnimState.Move;

    public override bool loop => true;

    public override void SetData(IAnimationData? data)
    {
        base.SetData(data);
        if (data is MoveData walk)
        {
            animSpeed = Math.Clamp(walk.speed * _animationSpeedPerCell, 0, _maxAnimationSpeed);
        }
    }

    public override void OnEnter(BaseAnimModule? last) => SetModuleTrigger(AnimData?.GetTrigger() is { Length: > 0 } trigger ? trigger : MoveTrigger);

    public override void OnExit(BaseAnimModule next)
    {
        base.OnExit(next);
        SetTrigger(MoveOverTrigger);
    }
}
