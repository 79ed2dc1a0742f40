using Vantor.Battle.Animations;

namespace Vantor.Battle.Components;

/// <summary>What an actor is doing, and what he is to do next.</summary>
public sealed class Comp_Animation : IAutoReset
{
    public Animator? m_Animator;

    /// <summary>The row that tells how he is animated.</summary>
    public int animTblId;
    public int skinId;
    public bool inited;
    public AnimStatus? mainStatus;
    public readonly Dictionary<short, BaseAnimModule> animModules = [];
    public readonly List<AnimStatus> secondaryStatuses = [];
    public BaseAnimModule? curModule;
    public float random;
    public float curTimer;

    /// <summary>Ends what his modules do by themselves. To be called while he is still on the field.</summary>
    public void DisposeModules()
    {
        foreach (var module in animModules.Values)
        {
            module.ProcessAnimSpeed(GameSpeed.Normal); // the animator may serve others, elsewhere
            module.Dispose();
        }
    }

    public void Reset()
    {
        if (mainStatus != null)
        {
            ReferencePool.Release(mainStatus);
        }
        secondaryStatuses.ForEach(static status => ReferencePool.Release(status));
        secondaryStatuses.Clear();
        animModules.Clear();
        inited = false;
        mainStatus = null;
        curModule = null;
        m_Animator = null;
        random = 0;
        animTblId = 0;
        skinId = 0;
    }

    public sealed class AnimStatus : IReference
    {
        public IAnimationData? animData;
        public E_AnimState eAnimState;

        public void Clear()
        {
            animData = null;
            eAnimState = E_AnimState.Idle;
        }
    }
}
