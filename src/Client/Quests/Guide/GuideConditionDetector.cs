using GameUtils;
using Vantor.Data.UI;

namespace Vantor.Sys.Guide;

/// <summary>
/// Decides when guides start. A guide is a part of the tutorial with several steps. Each guide whose condition is met is posted as
/// <see cref="SysMessageTypes.SMT_OpenGuide"/>.
/// </summary>
public sealed class GuideConditionDetector
{
    private const string _controlsBundle = "data_ui.vantor_ab";

    /// <summary>An additional key in <see cref="_GuideTypeList"/>, for all guides that begin only in a certain view.</summary>
    private const int _guidesWithView = 0;

    /// <summary>An additional key in <see cref="_GuideTypeList"/>, for all guides that begin only while no panel is open.</summary>
    private const int _guidesWithoutPanels = -1;

    /// <summary>For each message that can start guides, the key under which <see cref="_GuideTypeList"/> contains these guides.</summary>
    private static readonly Dictionary<SysMessageTypes, int> MessageTypeList = new()
    {
        [SysMessageTypes.SMT_Guide_ClosePanel] = _guidesWithoutPanels,
        [SysMessageTypes.SMT_ViewStatusExchange] = _guidesWithView,
        [SysMessageTypes.SMT_LoadGame] = 1,
        [SysMessageTypes.SMT_Quset_New] = 2,
        [SysMessageTypes.SMT_Guide_OpenPanel] = 3,
        [SysMessageTypes.SMT_Enter_Battle_InitialOver] = 4,
        [SysMessageTypes.SMT_Building_RefreshBuildingInfo] = 5,
        [SysMessageTypes.SMT_PlayerLevelUpdate] = 6,
        [SysMessageTypes.SMT_Guide_Over] = 8,
        [SysMessageTypes.SMT_WorldMap_ShowFunctionUI] = 9,
        [SysMessageTypes.SMT_Battle_Prepare_MoveOver] = 10,
        [SysMessageTypes.SMT_KingExpedtion_Result] = 11, // after a victory in the expedition
        [SysMessageTypes.SMT_Quset_Refresh] = 12,
        [SysMessageTypes.SMT_Hero_UpgradeLevel] = 13,
        [SysMessageTypes.SMT_Battle_CardCDOver] = 14,
        [SysMessageTypes.SMT_Battle_ShowBattleResult] = 15,
        [SysMessageTypes.SMT_Battle_InitialReady] = 16,
        [SysMessageTypes.SMT_Feats_LevelUp] = 17,
        [SysMessageTypes.SMT_Building_BeginUpgrade] = 18,
        [SysMessageTypes.SMT_Guide_OpenPanel_HeroList] = 19,
        [SysMessageTypes.SMT_KingExpedtion_Result2] = 20, // not sent yet
        [SysMessageTypes.SMT_KingExpedtion_Result3] = 21, // after a training battle, or a new player's first battle
    };

    /// <summary>The types of guides to check at login, because their conditions may already be met.</summary>
    private static readonly int[] _loginGuideTypes =
    [
        8, // another guide is over
        5, // a building has reached a level
        6, // the player has reached a level
        2, // a quest is running
        12, // the reward of a quest can be claimed
    ];

    private readonly Dictionary<int, GuideCondition_base> GuideConditionList = new(GuideConditions.All);
    private GuideControlInfoList _GuideControlInfoList = null!;

    /// <summary>The guides by their <see cref="GuideInfo.Type"/>. <see cref="ReadTables"/> adds two more keys.</summary>
    private GuideTypeList _GuideTypeList = null!;
    private bool _HasReg;

    public GuideConditionDetector()
    {
        ProcessWide.AddReset(static () => _UpdateLoadOver = false);
        ReadTables();
    }

    /// <summary>Whether the player is in the game. Earlier messages don't start any guide.</summary>
    public static bool _UpdateLoadOver { get; private set; }

    /// <summary>All guides of the table.</summary>
    public List<GuideInfo> Guides { get; private set; } = [];

    private static GuideSys Progress => GuideSys.GetInstance();

    /// <summary>Reads the guides from the tables. Called again after an update, which may have changed them.</summary>
    public void ReadTables()
    {
        _GuideControlInfoList = SchemeTable.Read<GuideControlInfoList>(_controlsBundle);
        _GuideTypeList = SchemeTable.Read<GuideTypeList>();
        Guides = [.. _GuideTypeList._List.Values.SelectMany(static list => list._List)];
        _GuideTypeList._List.Add(_guidesWithView, new() { _List = Guides.FindAll(static guide => guide.Scene != 0) });
        _GuideTypeList._List.Add(_guidesWithoutPanels, new() { _List = Guides.FindAll(static guide => guide.SceneFlag == 1) });
    }

    /// <summary>
    /// Whether a guide can run in the current view, with the panels that are open. Checked again before the guide is shown, because the view may have
    /// changed.
    /// </summary>
    /// <param name="reset">Whether to set <see cref="GuideInfo.Posted"/> to the result, so that a guide that can't run now is posted again later.</param>
    public static bool ReCheckGuide(GuideInfo guide, bool reset)
    {
        var isRightView = guide.Scene switch // the view that the guide needs, as a number in the table
        {
            1 => SceneController.CurView == E_ViewStatus.WORLD,
            2 => SceneController.CurView == E_ViewStatus.HOME,
            4 => SceneController.CurView == E_ViewStatus.BATTLE_A,
            _ => true,
        };
        var needsNoPanel = guide.SceneFlag == 1;
        var canRun = isRightView && !(needsNoPanel && UIMgr.instance.HasPanel());
        if (reset)
        {
            guide.Posted = canRun;
        }
        return canRun;
    }

    public GuideInfo? GetGuideInfo(int guideId) => Guides.Find(guide => guide.GuideId == guideId);

    /// <summary>Returns the table's entry for a control that guides can point at; null if there is none.</summary>
    public GuideControlInfo? GetGuideControlInfo(int controlId) => _GuideControlInfoList._List.GetValueOrDefault(controlId);

    /// <summary>Returns the condition for guides of a type.</summary>
    /// <param name="condition">The <see cref="GuideInfo.Type"/> of the guides.</param>
    public GuideCondition_base GetGuideCondition(int condition)
    {
        if (!GuideConditionList.TryGetValue(condition, out var found))
        {
            Log.Error($"GuideCondition 不存在 Type:{condition}"); // "There is no such condition."
            GuideConditionList[condition] = found = GuideConditions.Unknown;
        }
        return found;
    }

    /// <summary>Returns a guide's index in the order in which guides run; -1 for a guide outside of this order.</summary>
    public int GetGuideIdIndex(int guideId) => _GuideTypeList.GuideIdList.IndexOf(guideId);

    /// <summary>Begins to check the guides' conditions when messages arrive. Further calls do nothing.</summary>
    public void RegisterSysMessage()
    {
        if (_HasReg)
        {
            return;
        }
        _HasReg = true;
        foreach (var kind in MessageTypeList.Keys)
        {
            SysMessageMgr.GetInstance().RegiesterMessage(kind, OnMessageCallback);
        }
    }

    /// <summary>Resets all guides when the player leaves the game, so that they can be posted again.</summary>
    public void Clear()
    {
        _UpdateLoadOver = false;
        Guides.ForEach(static guide => guide.Posted = false);
    }

    private bool OnMessageCallback(SysMessageTypes kind, int result, object? data)
    {
        if (kind == SysMessageTypes.SMT_LoadGame)
        {
            _UpdateLoadOver = true;
            // Continues the guide during which the player has left the game. Players who haven't completed a guide yet see the opening story again
            // instead.
            if (Progress.GetLastCurGuideId() is > 0 and < GuideSys.FirstHintId and var guideId && !Progress.IsFirstGuide())
            {
                RunGuide(guideId: (int)guideId, isInterrupted: 1);
            }
            foreach (var type in _loginGuideTypes)
            {
                RunGuide(type: type, data: null);
            }
        }
        if (_UpdateLoadOver)
        {
            RunGuide(type: MessageTypeList[kind], data: data);
        }
        return true;
    }

    /// <summary>Posts a guide, and marks it as posted, so that it isn't posted again.</summary>
    /// <param name="isInterrupted">1 if the player has left the game during this guide, otherwise 0.</param>
    private static void RunGuide(GuideInfo guide, int isInterrupted)
    {
        Post(SysMessageTypes.SMT_OpenGuide, isInterrupted, guide);
        guide.Posted = true;
    }

    /// <summary>Posts a guide if its condition is met.</summary>
    private void RunGuide(int guideId, int isInterrupted)
    {
        if (GetGuideInfo(guideId) is { } guide && GetGuideCondition(guide.Type).CheckCondition(guide, null))
        {
            RunGuide(guide, isInterrupted);
        }
    }

    /// <summary>Posts all guides of a type whose conditions are met.</summary>
    /// <param name="data">The data of the message that has triggered the check; null for none.</param>
    private void RunGuide(int type, object? data)
    {
        foreach (var guide in _GuideTypeList._List.GetValueOrDefault(type)?._List ?? [])
        {
            if (GetGuideCondition(guide.Type).CheckCondition(guide, data))
            {
                RunGuide(guide, isInterrupted: 0);
            }
        }
    }
}
