using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows an entity in one of its states, such as walking or dying. An entity has one module for each state.</summary>
/// <param name="markID">The entity's id in the battle.</param>
/// <param name="animator">Shared by all modules of an entity; null if the model has none.</param>
/// <param name="bevs">The entity's effects from the animation table, by name: "Eft_Destroy" for its death, or skill ids for its attacks.</param>
public abstract partial class BaseAnimModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : IDisposable
{
    // The default triggers of animators. The data of a state can name another trigger.
    public const string AtkTrigger = "_atk";
    public const string MoveTrigger = "_move";
    public const string MoveOverTrigger = "_moveOver";
    public const string SkillTrigger = "_skill";
    public const string BuffTrigger = "_debuff";
    public const string DieTrigger = "_die";

    // There is no default trigger for entities that are hit or idle.
    public const string HitTrigger = "";
    public const string IdleTrigger = "";

    /// <summary>Logic frames per millisecond.</summary>
    private const float _framesPerMs = 0.0303f;

    /// <summary>The state that the module shows.</summary>
    public abstract E_AnimState state { get; }

    /// <summary>Whether the state lasts until another one begins.</summary>
    public virtual bool loop => false;

    /// <summary>Details of the current state, such as the targets of a skill.</summary>
    public IAnimationData? AnimData { get; private set; }

    /// <summary>Animation speed of the state, without the speed of the battle.</summary>
    public float animSpeed { get; protected set; } = 1;

    /// <summary>The entity's id in the battle.</summary>
    protected int markID { get; } = markID;

    protected Animator? animator { get; } = animator;

    /// <summary>The running behaviours that this module has started.</summary>
    protected List<Comp_BevAgent> agents { get; } = [];

    /// <summary>The attacks that have already been looked up in the animation table, by skill id or by their name in the table.</summary>
    protected Dictionary<string, BevCache> bevCaches { get; } = [];

    public virtual void SetData(IAnimationData? data) => AnimData = data;

    /// <param name="last">The module of the previous state; null if the previous state continues, and this one is shown on top.</param>
    public virtual void OnEnter(BaseAnimModule? last)
    {
    }

    public virtual void OnExit(BaseAnimModule next) => animSpeed = 1;

    /// <summary>Interrupts the behaviours that this module has started.</summary>
    /// <param name="force">Also interrupts behaviours that should be played to their end.</param>
    public virtual void Interrupt(bool force)
    {
        foreach (var agent in agents)
        {
            if (agent.status != E_BevAgentStatus.CLOSED && (force || agent.allowInterrupted))
            {
                agent.status = E_BevAgentStatus.INTERRUPT;
            }
        }
    }

    public virtual void Dispose()
    {
        Interrupt(force: false);
        GC.SuppressFinalize(this);
    }

    /// <summary>Sets the animator's speed from the speed of the battle and that of the state.</summary>
    public void ProcessAnimSpeed(GameSpeed speed)
    {
        if (animator != null)
        {
            animator.Speed = speed.GetSpeed() * animSpeed;
        }
    }

    /// <summary>Makes the animator play an animation next, and cancels all others that were triggered.</summary>
    public void SetModuleTrigger(string? trigger) => SetModuleBool(trigger, true);

    /// <summary>Starts or ends a lasting animation, and cancels all others that were triggered.</summary>
    public void SetModuleBool(string? name, bool value)
    {
        if (animator == null || string.IsNullOrEmpty(name))
        {
            return;
        }
        foreach (var parameter in animator.Parameters)
        {
            if (parameter.Name[0] == '_') // the names of triggers begin with an underscore
            {
                animator.ResetTrigger(parameter.Name);
            }
        }
        animator.SetBool(name, value); // also sets a trigger, which the animator resets when it has started the animation
    }

    public void SetFloat(string name, float value)
    {
        if (animator != null)
        {
            animator.SetFloat(name, value);
        }
    }

    protected void SetTrigger(string name)
    {
        if (animator != null)
        {
            animator.SetTrigger(name);
        }
    }

    /// <summary>Returns the behaviour that shows an effect of the entity: a graph of nodes. Returns null if there is none.</summary>
    protected BevChain? FindBehaviour(string effect) =>
        bevs.TryGetValue(effect, out var config) ? SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(config.Catagory, config.SkillBevID) : null;

    /// <summary>Returns the behaviour that shows an effect of the entity, or a common behaviour if the entity has no such effect.</summary>
    protected BevChain? FindBehaviour(string effect, int common) => bevs.ContainsKey(effect) ? FindBehaviour(effect) : FindCommonBehaviour(common);

    protected static BevChain? FindCommonBehaviour(int behaviour) => SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, behaviour);

    /// <summary>Returns what is needed to play an effect; null if the entity has no such effect.</summary>
    protected BevCache? FindEffect(string effect) =>
        bevs.TryGetValue(effect, out var config) ? new BevCache(FindBehaviour(effect), config.Trigger) : null;

    /// <summary>Finds what is needed to play a skill. Returns false if the entity has no such skill in the animation table.</summary>
    protected bool GetIDAndTrigger(int skillID, [NotNullWhen(true)] out BevCache? cache)
    {
        var number = skillID.ToString(CultureInfo.InvariantCulture);
        if (bevCaches.TryGetValue(number, out cache))
        {
            return true;
        }
        if (bevs.Keys.FirstOrDefault(name => name.Contains(number, StringComparison.Ordinal)) is not { } effect) // the name consists of skill ids
        {
            return false;
        }
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(skillID);
        cache = FindEffect(effect)! with
        {
            preBevFrames = (int)((skill?.PreAnimation ?? 0) * _framesPerMs),
            postBevFrames = (int)((skill?.SuffixAnimation ?? 0) * _framesPerMs),
        };
        bevCaches.Add(number, cache);
        return true;
    }

    /// <summary>Plays a behaviour, once for all targets or once for each of them.</summary>
    /// <param name="exSpd">Speed of the behaviour; 1 is normal.</param>
    /// <param name="hasPreBev">True for a skill, whose behaviour can only be interrupted until the entity strikes or shoots.</param>
    protected void ShowBevEft(BevCache cache, int caster, List<RecipientStruct> targets, Vector3 targetPos, float exSpd, bool hasPreBev)
    {
        if (cache.bevChain is not { } chain || targets.Count == 0)
        {
            return;
        }
        switch ((E_ShowType)chain.bev.ShowType)
        {
            case E_ShowType.Single:
                Internal_ShowBevEft([.. targets.Select(static target => target.id)], [.. targets.Select(static target => target.duration)]);
                break;
            case E_ShowType.Multiple:
                foreach (var target in targets)
                {
                    Internal_ShowBevEft([target.id], [target.duration]);
                }
                break;
        }

        void Internal_ShowBevEft(int[] ids, float[] durations)
        {
            var agent = Sys_BevAgent.Play(chain, caster, ids, durations, targetPos, exSpd, running: agents);
            if (hasPreBev)
            {
                Internal_CalPreBevFrames(cache, agent);
            }
        }
    }

    /// <summary>Makes a skill's behaviour uninterruptible as soon as the entity has struck or shot.</summary>
    private static void Internal_CalPreBevFrames(BevCache cache, Comp_BevAgent agent)
    {
        var strikeFrame = BattleScheduler.singleton.ActionFps + cache.preBevFrames; // ActionFps is the current frame
        var id = agent.agentID;
        Sys_FrameScheduler.FromActionTick(_ => // called in each logic frame, until it returns true
        {
            if (agent.agentID == id && BattleScheduler.singleton.ActionFps <= strikeFrame)
            {
                return false;
            }
            if (agent.agentID == id) // otherwise the behaviour has ended, and the agent plays another one
            {
                agent.preAtkInterruptable = false;
            }
            return true;
        });
    }
}
