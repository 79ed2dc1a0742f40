using GuideMsg;
using Vantor.Data.UI;

namespace Vantor.Sys.Guide;

/// <summary>The tutorial's record: which guides the player has seen, which one is current, and which can still be shown.</summary>
public sealed partial class GuideSys : Sys_Singleton<GuideSys>, ISubSys
{
    /// <summary>Id of the opening story. It is shown at each login until the player has seen another guide.</summary>
    public const uint OpeningStory = 99;

    /// <summary>The lowest id of hints, which are guides that a quest shows.</summary>
    public const uint FirstHintId = 9000;

    private readonly GuideConditionDetector _GuideConditionDetector = new();
    private MSG_DBSERVER_GUIDE_INFO? _GuideData;
    private uint _CurGuideId;

    /// <summary>The highest index of a seen guide in the order of guides, not an id; -1 for none.</summary>
    private int MaxGuideId = -1;

    /// <summary>Whether the opening story is being shown.</summary>
    public static bool FirstShow { get; set; }

    /// <summary>Id of the guide that has started last, not counting hints; 0 after a login.</summary>
    public uint CurGuideId
    {
        get => _CurGuideId;
        set => SetCurGuideId(value);
    }

    public bool IsGuideOver(uint guideId) => _GuideData?.GuideIds.Contains(guideId) == true;

    /// <summary>Whether this guide was the last one to start. If none has started since the login: whether it was the last one to end.</summary>
    public bool IsLatest(int guideId) => guideId == (_CurGuideId != 0 ? _CurGuideId : _GuideData?.GuideIds.LastOrDefault() ?? 0);

    /// <summary>Whether the player has seen no guide except the opening story.</summary>
    public bool IsFirstGuide() => _GuideData == null || _GuideData.GuideIds.All(static id => id == OpeningStory);

    /// <summary>
    /// Returns the id of the guide that has started but isn't over; 0 for none. Unlike <see cref="CurGuideId"/>, the server keeps this id: after a login,
    /// it belongs to the guide during which the player left the game.
    /// </summary>
    public uint GetLastCurGuideId() => _GuideData?.NowGuideId ?? 0;

    /// <summary>Whether the order of guides still allows a guide: false once the player has seen it or a later one. True for guides outside of the order.</summary>
    public bool CheckGuideId(int guideId) => GetOrderIndex(guideId) is var index && (index < 0 || index > MaxGuideId);

    public GuideInfo? GetGuideInfo(int guideId) => _GuideConditionDetector.GetGuideInfo(guideId);

    /// <inheritdoc cref="GuideConditionDetector.GetGuideControlInfo"/>
    public GuideControlInfo? GetGuideControlInfo(int controlId) => _GuideConditionDetector.GetGuideControlInfo(controlId);

    /// <summary>Reads the guides from the tables again.</summary>
    public void ReadTables() => _GuideConditionDetector.ReadTables();

    /// <summary>Whether a guide can run in the current view. If not, the guide starts later, when the view changes or a panel closes.</summary>
    public bool ReCheckGuide(GuideInfo guide) => GuideConditionDetector.ReCheckGuide(guide, reset: true);

    /// <summary>Reports the player's progress in a guide, for statistics about the tutorial.</summary>
    public void RequestRecordStep(int guideId, int step) => Send(new MSG_REQUEST_GUIDE_RECORD_STEP { GuideId = guideId, Step = step });

    /// <summary>Records a guide as seen, here and on the server.</summary>
    public void RequestGuideOver(uint guideId)
    {
        if (guideId != OpeningStory) // the opening story still plays when it is recorded as seen
        {
            FirstShow = false;
        }
        if (_GuideData?.NowGuideId == guideId)
        {
            _GuideData.NowGuideId = 0;
        }
        Send(new MSG_REQUEST_GUIDE_RECORD { GuideId = guideId });
        AddGuide(guideId);
        Post(SysMessageTypes.SMT_Guide_Over, 0, guideId);
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_GUIDE_INFO.Parser, ON_MSG_DBSERVER_GUIDE_INFO);
        Hear(MSG_RESP_GUIDE_RECORD.Parser, ON_MSG_RESP_GUIDE_RECORD);
        HearRewardMessages();
    }

    public void Clear()
    {
        _CurGuideId = 0;
        _GuideData = null;
        FirstShow = false;
        MaxGuideId = -1;
        _GuideConditionDetector.Clear();
    }

    private void ON_MSG_DBSERVER_GUIDE_INFO(MSG_DBSERVER_GUIDE_INFO push)
    {
        _GuideData = push;
        if (_GuideConditionDetector.Guides.Any(guide => !IsGuideOver(guide.GuideId)))
        {
            _GuideConditionDetector.RegisterSysMessage();
        }
        ResetMaxGuideId();
    }

    private void ON_MSG_RESP_GUIDE_RECORD(MSG_RESP_GUIDE_RECORD reply)
    {
        if (reply.RetCode == 0)
        {
            AddGuide(reply.GuideId);
        }
    }

    private void SetCurGuideId(uint guideId)
    {
        if (_GuideData != null)
        {
            _GuideData.NowGuideId = guideId;
        }
        _CurGuideId = guideId;
        UpdateCurGuideId(guideId);
    }

    /// <summary>Tells the server which guide is current.</summary>
    private static void UpdateCurGuideId(uint guideId) => Send(new MSG_REQUEST_GUIDE_UPDATE { GuideId = guideId });

    /// <summary>Adds a guide to those that the player has seen. Called again when the server confirms the guide.</summary>
    private void AddGuide(uint guideId)
    {
        if (_GuideData != null && !IsGuideOver(guideId))
        {
            _GuideData.GuideIds.Add(guideId);
            MaxGuideId = Math.Max(MaxGuideId, GetOrderIndex((int)guideId));
        }
    }

    /// <summary>Computes <see cref="MaxGuideId"/> from the guides that the player has seen.</summary>
    private void ResetMaxGuideId()
    {
        foreach (var guide in _GuideData!.GuideIds)
        {
            MaxGuideId = Math.Max(MaxGuideId, GetOrderIndex((int)guide));
        }
    }

    private int GetOrderIndex(int guideId) => _GuideConditionDetector.GetGuideIdIndex(guideId);
}
