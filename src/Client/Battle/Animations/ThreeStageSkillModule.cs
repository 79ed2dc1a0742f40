using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Others show what he does.</summary>
public sealed class ThreeStageSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseSkillModule(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
    }
}
