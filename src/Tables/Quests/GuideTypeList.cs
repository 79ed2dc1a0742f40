namespace Vantor.Data.Scheme.Info;

/// <summary>The tutorial: its guides and their steps.</summary>
[Table("guide.txt")]
public sealed class GuideTypeList
{
    /// <summary>All guides, in their order.</summary>
    public List<int> GuideIdList;
    /// <summary>By the condition that sets the guides off.</summary>
    public Dictionary<int, GuideInfoList> _List;
}

public sealed class GuideInfoList
{
    public List<GuideInfo> _List;
}

public sealed class GuideInfo
{
    /// <summary>Also set while the game runs.</summary>
    public bool Posted;
    public uint GuideId;
    public uint Repel;
    public byte GuideType;
    public byte Type;
    public byte Scene;
    public byte SceneFlag;
    public int NextGuideId;
    public int BeforeGuideId;
    public int ProcessType3Window;
    public List<int> ValueList;
    public List<GuideStepInfo> GuideStepInfoList;
    public List<GuideStepInfo> GuideStepInfoList2;
    public List<GuideStepInfo> GuideStepInfoList3;
}

/// <summary>What one step of the tutorial shows, and where.</summary>
public sealed class GuideStepInfo
{
    public byte Type;
    public int SelectedBulid;
    public int SelectedBulidLevel;
    public int BattleBulidArrow;
    public int HomeBulidArrow;
    [RowOf(typeof(DialogueGroupList))] public int dialogue;
    public int CloseTime;
    public bool Follow;
    public bool ShadowFlag;
    public int Icon;
    public int AutoIcon;
    public byte CheckIcon;
    public bool Arrow;
    [TextId] public int ArrowText;
    public byte ArrowAngle;
    public byte TextAngle;
    public bool HightLight;
    public bool KeyFlag;
    public int AutoItem;
    public short SpoltX;
    public short SpoltY;
    public short SpoltRadius;
    public short MoveX;
    public short MoveY;
    public short MoveMistake;
    public short CameraFPS;
    public short CameraMoveX;
    public short CameraMoveY;
    public short CameraMoveZ;
    public short CameraMoveSpeed;
    public int SoundId;
    public int Npc;
    public BattleRecordInfo aBattleRecordInfo;
}

/// <summary>How a step of the tutorial holds on to a battle.</summary>
public sealed class BattleRecordInfo
{
    /// <summary>Above 0: the recorded battle to play.</summary>
    public int BattleLog;
    /// <summary>Above 0: the step waits, hidden, until the battle reaches this frame.</summary>
    public int StopFps = -1;
    /// <summary>The battle goes on at normal speed once the step is done.</summary>
    public bool Do_Continue;
    public int ArrowPosX;
    public int ArrowPosY;
    /// <summary>The battle isn't paused at <see cref="StopFps"/>.</summary>
    public bool FpsFlag;
}
