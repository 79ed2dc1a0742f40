namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the tutorial, which consists of guides with several steps.</summary>
[Table("guide.txt")]
public sealed class GuideTypeList
{
    /// <summary>Ids of the guides that run in a fixed order. A player who has seen one of them counts as having seen all before it.</summary>
    public List<int> GuideIdList;
    /// <summary>Keyed by type of the condition that starts the guides.</summary>
    public Dictionary<int, GuideInfoList> _List;
}

/// <summary>The guides that start with the same type of condition.</summary>
public sealed class GuideInfoList
{
    public List<GuideInfo> _List;
}

/// <summary>A guide: a part of the tutorial that explains one thing, step by step.</summary>
public sealed class GuideInfo
{
    /// <summary>Whether the guide has already started, or isn't needed any more. The game sets this value while it runs.</summary>
    public bool Posted;
    public uint GuideId;
    /// <summary>Id of a guide after which this one is no longer shown; 0 for none.</summary>
    public uint Repel;
    /// <summary>When the guide counts as seen: 1 at its end, 2 at its beginning, any other value after the step with <see cref="GuideStepInfo.KeyFlag"/>.</summary>
    public byte GuideType;
    /// <summary>Type of the condition that starts the guide. The page content/data/Numbers.md lists the types and their values.</summary>
    public byte Type;
    /// <summary>Where the guide can begin: 1 on the world map, 2 on the island, 4 in a battle; any other value for everywhere.</summary>
    public byte Scene;
    /// <summary>1 if the guide only begins while no panel is open.</summary>
    public byte SceneFlag;
    /// <summary>Id of the next guide; 0 for none. The last step of this guide can stay on the screen until the next guide begins.</summary>
    public int NextGuideId;
    /// <summary>Id of the guide that the player must have seen last before this one can begin; 0 for any.</summary>
    public int BeforeGuideId;
    /// <summary>Id of a control. If it exists when the guide begins, <see cref="GuideStepInfoList3"/> is shown instead of the other steps.</summary>
    public int ProcessType3Window;
    /// <summary>The values of the condition.</summary>
    public List<int> ValueList;
    public List<GuideStepInfo> GuideStepInfoList;
    /// <summary>The steps for players who have left the game during the guide. If it is empty, they see the usual steps.</summary>
    public List<GuideStepInfo> GuideStepInfoList2;
    /// <summary>The steps that are shown if the control in <see cref="ProcessType3Window"/> exists.</summary>
    public List<GuideStepInfo> GuideStepInfoList3;
}

/// <summary>One step of the tutorial: what it shows, and where.</summary>
public sealed class GuideStepInfo
{
    /// <summary>1 if the step dims nothing and lets the player click anywhere.</summary>
    public byte Type;
    /// <summary>Kind of the building at which the camera looks; 0 for none.</summary>
    public int SelectedBulid;
    /// <summary>Level of the building in <see cref="SelectedBulid"/> and <see cref="HomeBulidArrow"/>, counted from 1; 0 for any level.</summary>
    public int SelectedBulidLevel;
    /// <summary>
    /// Where the step points in a battle; 0 for nowhere. 1 to 1000 are kinds of buildings on the player's island, negative numbers those on the
    /// attacked island. Numbers from 1001 on are arrows with which the player chooses the side to attack.
    /// </summary>
    public int BattleBulidArrow;
    /// <summary>Kind of the building on the island at which the step points; 0 for none. If it is negated, the player has to move the building.</summary>
    public int HomeBulidArrow;
    /// <summary>Id of the conversation; 0 for none, -1 for pictures that explain battles.</summary>
    [RowOf(typeof(DialogueGroupList))] public int dialogue;
    /// <summary>Seconds until the conversation closes by itself; 0 for never.</summary>
    public int CloseTime;
    /// <summary>Despite its name, true opens the conversation anew; false continues it in the open panel.</summary>
    public bool Follow;
    /// <summary>Whether the screen is dimmed behind the conversation.</summary>
    public bool ShadowFlag;
    /// <summary>
    /// Id of the control that the player has to click, from <see cref="UI.GuideControlInfoList"/>. Other values:
    /// 0: the player clicks the building or cell at which the step points, or anywhere if the step points at nothing.
    /// -1: the player clicks anywhere, and the clicked control reacts, too.
    /// -2: the player clicks anywhere, and the open panel closes.
    /// -99: there is nothing to click.
    /// </summary>
    public int Icon;
    /// <summary>Id of the control that the step clicks by itself; 0 for none.</summary>
    public int AutoIcon;
    /// <summary>What the main screen unfolds before the step points at a button: 1 the menu, 2 the events, 0 nothing.</summary>
    public byte CheckIcon;
    /// <summary>Whether a hand points at the target.</summary>
    public bool Arrow;
    /// <summary>Text that explains the step; 0 for none.</summary>
    [TextId] public int ArrowText;
    /// <summary>4 mirrors the hand, so that it usually comes from below left instead of below right.</summary>
    public byte ArrowAngle;
    /// <summary>Where the text is: 1 above the target, 2 below, 3 left, 4 right, 99 at the top of the screen.</summary>
    public byte TextAngle;
    [Unread] public bool HightLight;
    /// <summary>Whether the guide counts as seen after this step. Has no effect in the last step.</summary>
    public bool KeyFlag;
    /// <summary>Id of the item that is selected in the bag; 0 for none.</summary>
    public int AutoItem;
    /// <summary>X coordinate of a bright spot on the dimmed screen, or of the building at which the step points. Counted from the middle.</summary>
    public short SpoltX;
    /// <summary>Y coordinate that belongs to <see cref="SpoltX"/>.</summary>
    public short SpoltY;
    /// <summary>
    /// Despite its name, the width of the bright spot on the dimmed screen; 0 for none. If the step points at an NPC or a building of the island, the width
    /// of the click area; 0 for the usual width.
    /// </summary>
    public short SpoltRadius;
    /// <summary>Where the player has to drag something: the column of a cell for a building, the X coordinate on the screen for a hero's card.</summary>
    public short MoveX;
    /// <summary>The row or Y coordinate that belongs to <see cref="MoveX"/>. Both are 0 if there is nothing to drag.</summary>
    public short MoveY;
    /// <summary>How far from the goal the player can drop a hero's card.</summary>
    public short MoveMistake;
    /// <summary>The frame of the battle at which the camera moves; 0 for none.</summary>
    public short CameraFPS;
    /// <summary>X coordinate to which the camera moves.</summary>
    public short CameraMoveX;
    /// <summary>Y coordinate to which the camera moves.</summary>
    public short CameraMoveY;
    /// <summary>Z coordinate to which the camera moves.</summary>
    public short CameraMoveZ;
    /// <summary>Speed of the camera in units per second.</summary>
    public short CameraMoveSpeed;
    /// <summary>Id of the sound that is played when the step ends; 0 for none.</summary>
    public int SoundId;
    /// <summary>Id of the NPC at whom the step points. Below 0, the hero with the negated id is introduced.</summary>
    public int Npc;
    public BattleRecordInfo aBattleRecordInfo;
}

/// <summary>The connection between a tutorial step and a battle: which battle is shown, and when it is paused.</summary>
public sealed class BattleRecordInfo
{
    /// <summary>Id of the recorded battle to play; 0 or less for none. It is only played if <see cref="StopFps"/> is above 0.</summary>
    public int BattleLog;
    /// <summary>The frame of the battle at which the step appears; 0 or less if the step appears immediately.</summary>
    public int StopFps = -1;
    /// <summary>Whether a paused battle continues after the step. Otherwise it stays paused.</summary>
    public bool Do_Continue;
    /// <summary>Column of the cell on the battlefield at which the step points; 0 for none.</summary>
    public int ArrowPosX;
    /// <summary>Row of the cell on the battlefield at which the step points.</summary>
    public int ArrowPosY;
    /// <summary>Whether the battle continues while the step is shown. Otherwise it is paused at <see cref="StopFps"/>.</summary>
    public bool FpsFlag;
}
