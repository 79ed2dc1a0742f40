namespace Vantor.Battle.Define;

/// <summary>What a behaviour's node does. The tables use the same values.</summary>
public enum E_NodeType
{
    /// <summary>The first node of a behaviour. It does nothing itself.</summary>
    SkillStart = 0,
    /// <summary>The last node of a behaviour. It does nothing itself.</summary>
    SkillEnd = 1,
    /// <summary>Creates an entity, such as an effect.</summary>
    Create = 100,
    Delay = 101,
    /// <summary>Shows or hides an entity.</summary>
    Enable = 102,
    Destroy = 103,
    Sound = 104,
    SetParent = 105,
    /// <summary>Draws a line between two entities.</summary>
    LineRender = 106,
    SetScale = 107,
    SetPosition = 108,
    SetRotation = 109,
    /// <summary>Lets the behaviour continue only if a condition is met.</summary>
    ConditionBranch = 110,
    /// <summary>Picks a random value for other nodes.</summary>
    AnimRandom = 111,
    /// <summary>Sets a trigger of an entity's animator.</summary>
    Animation = 112,
    /// <summary>Like <see cref="Animation"/>, and reports certain moments of the animation.</summary>
    DTAnimation = 113,
    /// <summary>Makes an entity translucent while its enemies can't see it, or normal again.</summary>
    MaterialEffect = 114,
    /// <summary>Moves an entity along a straight line.</summary>
    EaseMove = 151,
    /// <summary>Moves an entity along a curve.</summary>
    EaseBezierPath = 152,
    /// <summary>Shakes an entity.</summary>
    TweenShake = 153,
    /// <summary>Publishes an event by its name.</summary>
    PostEvent = 161,
    /// <summary>Finds the point where a missile hits its target.</summary>
    RayCastPos = 162,
    /// <summary>Moves the camera to an entity.</summary>
    CamGazeTo = 163,
    /// <summary>Shows a melee attack, with an effect at the attacker and another at the target.</summary>
    MeleeAtk = 164,
    /// <summary>Shakes the camera.</summary>
    CamMotion = 165,
}
