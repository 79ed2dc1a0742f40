using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for dying entities, which are removed a moment later. No other state can follow.</summary>
public class BaseDieModule : BaseAnimModule
{
    /// <summary>Name of the death effect in the animation table.</summary>
    protected const string Effect = "Eft_Destroy";

    /// <summary>Logic frames between the end of the death behaviour and the removal of the entity.</summary>
    private const int _removalFrames = 33;

    /// <summary>The behaviour that shows the death; null if it is missing.</summary>
    private readonly BevChain? chain;

    public BaseDieModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs)
    {
        chain = FindBehaviour(Effect, common: BevID.Hero_Death); // the common one if the entity has no death behaviour of its own
        if (chain == null && bevs.TryGetValue(Effect, out var config))
        {
            Log.Error($"Catagory:{config.Catagory} SkillBevId:{config.SkillBevID}");
        }
    }

    public override E_AnimState state => E_AnimState.Die;

    public override void OnEnter(BaseAnimModule? last)
    {
        Sys_BevAgent.Play(chain, markID, interruptable: false, onEnd: (_, _) => NotifyDestroyEntity(_removalFrames));
        SetModuleTrigger(AnimData?.GetTrigger() is { Length: > 0 } trigger ? trigger : DieTrigger);
    }

    /// <summary>Does nothing: a death is always shown to its end.</summary>
    public override void Interrupt(bool force)
    {
    }

    /// <summary>Removes the entity after the given number of logic frames.</summary>
    protected void NotifyDestroyEntity(int frames)
    {
        var begin = BattleScheduler.singleton.ActionFps + frames;
        BattleScheduler.AddTriggerAction(new TriggerData_DestroyEntity(markID, begin, begin + 1, new Struct_DestroyEntity { markID = markID }));
    }

    /// <summary>
    /// Moves the camera to this entity, a core that is being destroyed. Does nothing in battles inside a panel, and in battles
    /// with rounds, where cores are often destroyed.
    /// </summary>
    /// <param name="kind">The kind of this entity: Build, or Hero for a boss who counts as a core.</param>
    protected void MoveCameraToThisCore(E_Entity kind)
    {
        if (Sys_DataMgr.Get_Entity(markID, kind).Get<Comp_BattleUnit>()?.eCampSide is E_CampSide.Player_Side or E_CampSide.Enemy_Side &&
            Sys_DataMgr.singleton.Get_DataMgr()?.Kind is { HasRounds: false, IsInsidePanel: false })
        {
            var nextFrame = BattleScheduler.singleton.NextAFPS;
            BattleScheduler.AddTriggerAction(new TriggerData_CamGazeTo(markID, nextFrame, nextFrame + 1, new Struct_CamGazeTo { targetMarkID = markID, gazeTime = 1 }));
        }
    }
}
