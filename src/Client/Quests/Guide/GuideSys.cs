using GuideMsg;
using Vantor.Data.UI;

namespace Vantor.Sys.Guide;

/// <summary>The record of the tutorial: which guides the player has seen, which one he is in, and which may still come.</summary>
public sealed partial class GuideSys : Sys_Singleton<GuideSys>, ISubSys
{
    /// <summary>The opening story. Who has seen nothing else begins with it again.</summary>
    public const uint OpeningStory = 99;

    /// <summary>From here on guides are shown on demand, and don't go on after the next login.</summary>
    public const uint OnDemand = 9000;

    private readonly GuideConditionDetector _GuideConditionDetector = new();
    private MSG_DBSERVER_GUIDE_INFO? _GuideData;
    private uint _CurGuideId;

    /// <summary>How far the player is in the order of guides; -1 before its first one.</summary>
    private int MaxGuideId = -1;

    /// <summary>The opening story is being told, and nothing may be closed.</summary>
    public static bool FirstShow { get; set; }

    /// <summary>The guide that began last; 0 after a login.</summary>
    public uint CurGuideId
    {
        get => _CurGuideId;
        set => SetCurGuideId(value);
    }

    public bool IsGuideOver(uint guideId) => _GuideData?.GuideIds.Contains(guideId) == true;

    /// <summary>No other guide has begun since this one. Before the first one after a login, the one that ended last counts.</summary>
    public bool IsLatest(int guideId) => guideId == (_CurGuideId != 0 ? _CurGuideId : _GuideData?.GuideIds.LastOrDefault() ?? 0);

    /// <summary>The player has seen the opening story at most.</summary>
    public bool IsFirstGuide() => _GuideData == null || _GuideData.GuideIds.All(static id => id == OpeningStory);

    /// <summary>The guide in which the player left; 0 for none.</summary>
    public uint GetLastCurGuideId() => _GuideData?.NowGuideId ?? 0;

    /// <summary>False once the player has seen this guide or one that comes later in the order.</summary>
    public bool CheckGuideId(int guideId) => PlaceOf(guideId) is var place && (place < 0 || place > MaxGuideId);

    public GuideInfo? GetGuideInfo(int guideId) => _GuideConditionDetector.GetGuideInfo(guideId);

    public GuideControlInfo? GetGuideControlInfo(int controlId) => _GuideConditionDetector.GetGuideControlInfo(controlId);

    /// <summary>The guides as the tables have them now.</summary>
    public void ReadTables() => _GuideConditionDetector.ReadTables();

    /// <summary>Whether the guide may run where the player is. If not, it is announced again later.</summary>
    public bool ReCheckGuide(GuideInfo guide) => GuideConditionDetector.ReCheckGuide(guide, reset: true);

    /// <summary>Tells how far the player is, for those who look after the tutorial.</summary>
    public void RequestRecordStep(int guideId, int step) => Send(new MSG_REQUEST_GUIDE_RECORD_STEP { GuideId = guideId, Step = step });

    public void RequestGuideOver(uint guideId)
    {
        if (guideId != OpeningStory)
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
        HearOfRewards();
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

    private static void UpdateCurGuideId(uint guideId) => Send(new MSG_REQUEST_GUIDE_UPDATE { GuideId = guideId });

    /// <summary>Once, though the server confirms it.</summary>
    private void AddGuide(uint guideId)
    {
        if (_GuideData != null && !IsGuideOver(guideId))
        {
            _GuideData.GuideIds.Add(guideId);
            MaxGuideId = Math.Max(MaxGuideId, PlaceOf((int)guideId));
        }
    }

    private void ResetMaxGuideId()
    {
        foreach (var guide in _GuideData!.GuideIds)
        {
            MaxGuideId = Math.Max(MaxGuideId, PlaceOf((int)guide));
        }
    }

    private int PlaceOf(int guideId) => _GuideConditionDetector.GetGuideIdIndex(guideId);
}
