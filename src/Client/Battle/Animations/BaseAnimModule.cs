using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>How an actor behaves in one of his states: what his animator hears, and which behaviours play along.</summary>
/// <param name="animator">All modules of an actor share it; a model without one only has behaviours.</param>
/// <param name="bevs">What his table says of effects, by their names.</param>
public abstract partial class BaseAnimModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : IDisposable
{
    // What animators hear, unless somebody says otherwise.
    public const string AtkTrigger = "_atk";
    public const string MoveTrigger = "_move";
    public const string MoveOverTrigger = "_moveOver";
    public const string SkillTrigger = "_skill";
    public const string BuffTrigger = "_debuff";
    public const string DieTrigger = "_die";

    // Whoever is hit or rests only plays behaviours.
    public const string HitTrigger = "";
    public const string IdleTrigger = "";

    /// <summary>Logic frames in a millisecond.</summary>
    private const float _framesPerMs = 0.0303f;

    /// <summary>Which state it is for.</summary>
    public abstract E_AnimState state { get; }

    /// <summary>It goes on until another state comes.</summary>
    public virtual bool loop => false;

    /// <summary>What brought the actor into this state.</summary>
    public IAnimationData? AnimData { get; private set; }

    /// <summary>The state's own speed, before that of the game.</summary>
    public float animSpeed { get; protected set; } = 1;

    protected int markID { get; } = markID;

    protected Animator? animator { get; } = animator;

    /// <summary>Behaviours that this state has started.</summary>
    protected List<Comp_BevAgent> agents { get; } = [];

    /// <summary>Attacks that were looked up, by the skill's number or the effect's name.</summary>
    protected Dictionary<string, BevCache> bevCaches { get; } = [];

    public virtual void SetData(IAnimationData? data) => AnimData = data;

    /// <param name="last">Null when it comes on top of another state, which goes on.</param>
    public virtual void OnEnter(BaseAnimModule? last)
    {
    }

    public virtual void OnExit(BaseAnimModule next) => animSpeed = 1;

    /// <summary>Breaks off behaviours.</summary>
    /// <param name="force">Also those that should come to their end.</param>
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
        Interrupt(false);
        GC.SuppressFinalize(this);
    }

    public void ProcessAnimSpeed(GameSpeed speed)
    {
        if (animator != null)
        {
            animator.Speed = speed.GetSpeed() * animSpeed;
        }
    }

    /// <summary>The animator does this next, whatever else it was to do.</summary>
    public void SetModuleTrigger(string? trigger) => SetModuleBool(trigger, true);

    /// <summary>The same for a pose that lasts until it is called off.</summary>
    public void SetModuleBool(string? name, bool value)
    {
        if (animator == null || string.IsNullOrEmpty(name))
        {
            return;
        }
        foreach (var parameter in animator.Parameters)
        {
            if (parameter.Name[0] == '_')
            {
                animator.ResetTrigger(parameter.Name);
            }
        }
        animator.SetBool(name, value);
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

    /// <summary>The behaviour of an effect; null when the table doesn't name one.</summary>
    protected BevChain? ChainOf(string effect) =>
        bevs.TryGetValue(effect, out var config) ? SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(config.Catagory, config.SkillBevID) : null;

    /// <summary>The same, and one that all share for an effect that the table doesn't know.</summary>
    protected BevChain? ChainOf(string effect, int common) => bevs.ContainsKey(effect) ? ChainOf(effect) : CommonChain(common);

    protected static BevChain? CommonChain(int behaviour) => SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, behaviour);

    /// <summary>Null for an effect that the table doesn't know.</summary>
    protected BevCache? CacheOf(string effect) => bevs.TryGetValue(effect, out var config) ? new BevCache(ChainOf(effect), config.Trigger) : null;

    /// <summary>The behaviour of a skill: that of the first effect with the skill's number in its name. False when there is none.</summary>
    protected bool GetIDAndTrigger(int skillID, [NotNullWhen(true)] out BevCache? cache)
    {
        var number = skillID.ToString(CultureInfo.InvariantCulture);
        if (bevCaches.TryGetValue(number, out cache))
        {
            return true;
        }
        if (bevs.Keys.FirstOrDefault(name => name.Contains(number, StringComparison.Ordinal)) is not { } effect)
        {
            return false;
        }
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(skillID);
        cache = CacheOf(effect)! with
        {
            preBevFrames = (int)((skill?.PreAnimation ?? 0) * _framesPerMs),
            postBevFrames = (int)((skill?.SuffixAnimation ?? 0) * _framesPerMs),
        };
        bevCaches.Add(number, cache);
        return true;
    }

    /// <summary>Plays an effect's behaviour, once for all targets or once for each.</summary>
    /// <param name="hasPreBev">Only its first part can be broken off.</param>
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

    /// <summary>After its first part a skill can't be broken off any more.</summary>
    private static void Internal_CalPreBevFrames(BevCache cache, Comp_BevAgent agent)
    {
        var takeEftFrame = BattleScheduler.singleton.ActionFps + cache.preBevFrames;
        var id = agent.agentID;
        Sys_FrameScheduler.FromActionTick(_ =>
        {
            if (agent.agentID == id && BattleScheduler.singleton.ActionFps <= takeEftFrame)
            {
                return false;
            }
            if (agent.agentID == id) // else it has ended, and serves another behaviour
            {
                agent.preAtkInterruptable = false;
            }
            return true;
        });
    }
}
