namespace Vantor.Battle.Define;

/// <summary>The kinds of actions that can be shown.</summary>
public enum E_Action
{
    eNull,

    // Idle to Cheer aren't used. AnimBridge is used instead.
    Idle,
    Run,
    BeAttacked,
    Attack,
    Skill,
    Die,
    Cheer,

    /// <summary>Sets a trigger of an entity's animator.</summary>
    Animation,
    /// <summary>Reports when an animation has passed certain moments. The animation itself is started by an <see cref="Animation"/> action.</summary>
    DTAnimation,
    /// <summary>Interrupts what an entity is doing.</summary>
    Interrupt,
    Create,
    /// <summary>Creates an entity at once, and shows it when its model has been loaded.</summary>
    AsyncCreate,
    Delay,
    /// <summary>Makes an entity walk.</summary>
    Move,
    ParabolicMove, // not used
    Buff,
    /// <summary>Shows or hides an entity.</summary>
    Visible,
    /// <summary>Shows that an entity is hit or healed.</summary>
    GetHit,
    /// <summary>Changes the state of an entity, for example to walking.</summary>
    AnimBridge,
    LockTarget, // not used
    DestoryEntity,
    /// <summary>Makes an entity translucent while its enemies can't see it, or normal again.</summary>
    MaterialEffect,
    Sound,
    SetParent,
    /// <summary>Draws a line between two entities.</summary>
    LineRender,
    SetScale,
    SetPosition,
    SetRotation,
    /// <summary>Shows a player's spell.</summary>
    ReleaseMagic,
    CancelAction, // not used
    /// <summary>Reports the health of all heroes of both sides. No screen shows this yet.</summary>
    RefreshPlayerHP,
    /// <summary>Updates a value of an entity or a player, such as their energy.</summary>
    SyncProperty,
    PowerChange, // not used
    /// <summary>Finds the point where a missile hits its target.</summary>
    RayCastPos,
    /// <summary>Moves the camera to an entity.</summary>
    CamGazeTo,
    /// <summary>Shakes the camera.</summary>
    CameraMotion,
    /// <summary>Moves an entity along a straight line.</summary>
    EaseMove,
    /// <summary>Moves an entity along a curve.</summary>
    EaseBezierPath,
    /// <summary>Shakes an entity.</summary>
    TweenShake,
    MeleeAtk,
}
