namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the tutorial, which consists of guides with several steps.</summary>
[Table("guide.txt")]
public sealed class GuideTypeList
{
    /// <summary>Ids of all guides in the order in which they run.</summary>
    public List<int> GuideIdList;
    /// <summary>Keyed by type of the condition that starts the guides.</summary>
    public Dictionary<int, GuideInfoList> _List;
}

public sealed class GuideInfoList
{
    public List<GuideInfo> _List;
}

public sealed class GuideInfo
{
    /// <summary>Whether the guide has already been announced. The game changes this value while it runs.</summary>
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

/// <summary>One step of the tutorial: what it shows, and where.</summary>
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

/// <summary>The connection between a tutorial step and a battle: which battle is shown, and when it is paused.</summary>
public sealed class BattleRecordInfo
{
    /// <summary>Id of the recorded battle to play; 0 or less for none.</summary>
    public int BattleLog;
    /// <summary>The frame of the battle at which the step appears; 0 or less if the step appears immediately.</summary>
    public int StopFps = -1;
    /// <summary>Whether the battle continues at normal speed after the step.</summary>
    public bool Do_Continue;
    public int ArrowPosX;
    public int ArrowPosY;
    /// <summary>Whether the battle continues while the step is shown. Otherwise it is paused at <see cref="StopFps"/>.</summary>
    public bool FpsFlag;
}
