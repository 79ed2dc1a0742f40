using Vantor.Battle.Animations;

namespace Vantor.Battle.Components;

/// <summary>The main state in which an entity is shown, such as walking, and states on top of it, such as a hit.</summary>
public sealed class Comp_Animation : IAutoReset
{
    public Animator? m_Animator;

    /// <summary>Id of the entity's row in the animation table.</summary>
    public int animTblId;
    /// <summary>Number of the entity's appearance, which decides its animations. Always 0 at present, for the usual appearance.</summary>
    public int skinId;
    /// <summary>Whether <see cref="animModules"/> has been filled, which happens once the entity has a model.</summary>
    public bool inited;
    /// <summary>The main state of the entity. After a change, <see cref="curModule"/> shows the former state until the next tick.</summary>
    public AnimStatus? mainStatus;
    /// <summary>The modules that show the states, by <see cref="E_AnimState"/>.</summary>
    public readonly Dictionary<short, BaseAnimModule> animModules = [];
    /// <summary>States to show on top of the main one. They are removed as soon as their animations have started.</summary>
    public readonly List<AnimStatus> secondaryStatuses = [];
    /// <summary>The module that shows the main state at the moment.</summary>
    public BaseAnimModule? curModule;

    /// <summary>Not used. Meant to select a variant of the animation.</summary>
    public float random;

    /// <summary>Seconds since the main state began. Only counted in states that end with their animation, such as an attack.</summary>
    public float curTimer;

    /// <summary>Stops the timers of the modules, and their behaviours that can be interrupted. <see cref="Reset"/> doesn't do this.</summary>
    public void DisposeModules()
    {
        foreach (var module in animModules.Values)
        {
            module.ProcessAnimSpeed(GameSpeed.Normal); // the animator may be reused elsewhere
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

    /// <summary>A state, with what it needs, such as the target of an attack.</summary>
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
