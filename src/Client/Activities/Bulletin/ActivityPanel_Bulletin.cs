using GmInterface;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the notice board: the list, and the selected notice.</summary>
public sealed class ActivityPanel_Bulletin : ActivityBase
{
    // Values of a notice's Button. The others are ActivityBulletinSys.Claim and 0 for no button.
    private const uint _featureButton = 2;
    private const uint _webPageButton = 3;

    private InfiniteScrollView3 Content_Tab = null!;
    private SceneObject _tabTemplate = null!;
    private NOTICE_CONTENT? _CurBulletin;

    /// <summary>The notices as last loaded.</summary>
    private List<NOTICE_CONTENT> _BulletinList = [];

    private static ActivityBulletinSys Board => ActivityBulletinSys.GetInstance();

    protected override void Init()
    {
        _tabTemplate = ABResourcesFolder.GetInstance().UI.Activity.Bulletin.Prefab.ActivityPanel_Bulletin_Tab_prefab.LoadTemplate();
        Content_Tab = Controls.Get<InfiniteScrollView3>("Content_Tab");
        Content_Tab._OnItemShow += OnTabShow;
        Content_Tab._OnGetItem += static (tab, _) => tab.GetComponent<ActivityPanel_Bulletin_Tab>();
        Controls.OnClick("Button_Reward", OnClick);
        Controls.Get("GO_Content").SetActive(false);
        this.Hear(SysMessageTypes.SMT_Activity_Bulletin_Load, ShowLoaded);
        this.HearResult(SysMessageTypes.SMT_Activity_Bulletin_Reward, ShowReward);
        Board.RequestLoad();
    }

    private static IEnumerable<QuestReward> RewardsOf(NOTICE_CONTENT notice) => RewardCells.ToRewards(notice.Item, notice.Res);

    /// <summary>Shows the selected notice, or the first one. Does nothing until the notices have been loaded.</summary>
    protected override void Show()
    {
        if (_BulletinList.Count > 0)
        {
            var chosen = Math.Max(0, _BulletinList.FindIndex(notice => notice == _CurBulletin));
            Content_Tab.Init(_BulletinList.Count, _tabTemplate, chosen);
            Select(chosen);
        }
    }

    private void Select(int index)
    {
        Content_Tab.SetSelectedItem(index);
        Show(_BulletinList[index]);
    }

    private void OnTabShow(SceneObject tabObject, int index)
    {
        var tab = tabObject.GetOrAddComponent<ActivityPanel_Bulletin_Tab>(added => added.OnTabClick += Select);
        tab.Show(index, _BulletinList[index]);
    }

    private void Show(NOTICE_CONTENT notice)
    {
        const string format = "yyyy.MM.dd HH:mm:ss";
        _CurBulletin = notice;
        Controls.Get("GO_Content").SetActive(true);
        var tools = UITools.GetInstance();
        var isClaimed = Board.CheckReward(notice.Id);
        Controls.Get<Label>("Text_Title").Text = notice.Title;
        Controls.Get<Label>("Text_Time").Text = $"[{tools.FormateTimeUTC((long)notice.StartTime, format)} - {tools.FormateTimeUTC((long)notice.EndTime, format)}]";
        Controls.Get<Label>("Text_Content").Text = notice.Content;
        // If ButtonName is 0, the publisher has written a caption. Otherwise, the caption is "Go".
        Controls.Get("Button_Reward").SetCaption(notice.ButtonName != 0 ? Text(SharedTexts.Go) : notice.CustomName);
        Controls.Get("Button_Reward").SetActive(notice.Button != 0);
        Controls.Get<Button>("Button_Reward").Interactable = !isClaimed;
        Controls.Get<Image>("Button_Reward").SetGrey(isClaimed);
        RewardCells.ShowAll(Controls.Get("Content_Reward"), RewardsOf(notice), isClaimed);
    }

    private void OnClick()
    {
        switch (_CurBulletin)
        {
            case { Button: ActivityBulletinSys.Claim } notice:
                Board.RequestReward(notice.Id);
                break;
            case { Button: _featureButton } notice when PlayerSys.GetInstance().CheckFunctionOrExplain((FunctionOpenType)notice.InterfaceId):
                CloseActivity();
                Post(SysMessageTypes.SMT_OpenFunction, (int)notice.InterfaceId);
                break;
            case { Button: _webPageButton } notice:
                // *sso_token* and *game_id* are placeholders in the address. Only the publisher's pages get the token.
                PlateformInterface.GetInstance().GetPlateformInterface().RequestSSOTokenForWeb(notice.Hyperlink, "*sso_token*", "*game_id*");
                break;
        }
    }

    private void ShowLoaded()
    {
        if (Board.BulletinList.Count > 0)
        {
            _BulletinList = Board.BulletinList;
            _CurBulletin = null;
            Show();
        }
    }

    private void ShowReward(int noticeId)
    {
        if (Board.GetBulletin((uint)noticeId) is { } claimed)
        {
            RewardInfo.ShowGained(RewardsOf(claimed));
            Show();
        }
    }
}
