namespace Vantor.Battle.Define;

/// <summary>What a behaviour's node does. The tables use the same values.</summary>
public enum E_NodeType
{
    SkillStart = 0,
    SkillEnd = 1,
    Create = 100,
    Delay = 101,
    Enable = 102,
    Destroy = 103,
    Sound = 104,
    SetParent = 105,
    LineRender = 106,
    SetScale = 107,
    SetPosition = 108,
    SetRotation = 109,
    ConditionBranch = 110,
    AnimRandom = 111,
    Animation = 112,
    DTAnimation = 113,
    MaterialEffect = 114,
    EaseMove = 151,
    EaseBezierPath = 152,
    TweenShake = 153,
    PostEvent = 161,
    RayCastPos = 162,
    CamGazeTo = 163,
    MeleeAtk = 164,
    CamMotion = 165,
}
