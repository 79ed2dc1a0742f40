using QuestMsg;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The page with the daily quests. The quests bring points, which open the reward boxes.</summary>
public partial class DailyQuestPanel : QuestListPanel<DailyButton>
{
    private readonly List<QuestBox> _boxCells = [];

    /// <summary>Whether a box is being claimed. No box can be clicked until the boxes have been updated.</summary>
    private bool _isClaiming;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Quest.Prefab.DailyButton_prefab;

    /// <summary>The type of the quests, such as <see cref="QuestSys.Daily"/>.</summary>
    protected virtual int QuestType => QuestSys.Daily;

    /// <summary>The kind of points that the quests bring.</summary>
    protected virtual ResourceType Points => ResourceType.RT_DailyRank;

    /// <summary>Id of the text beside the player's points.</summary>
    protected virtual int PointsText => 674005; // "Points today"

    protected virtual List<QuestDailyReward> Boxes => Quests.DailyBoxes;

    protected virtual RECEIVE_REWARD_TYPE BoxType => RECEIVE_REWARD_TYPE.RrttDailyRank;

    /// <summary>Server time in seconds at which the quests begin anew; 0 if unknown.</summary>
    protected virtual ulong ResetTime => Quests.QuestData?.DailyQuestResetTime ?? 0;

    /// <summary>How the time until the quests begin anew is written.</summary>
    protected virtual TimeTextType TimeType => TimeTextType.FullTime;

    /// <summary>The time until the quests begin anew is hidden when fewer seconds than this are left.</summary>
    protected virtual ulong MinCountdownSeconds => 0;

    protected static QuestSys Quests => QuestSys.GetInstance();

    public override bool Show()
    {
        var points = PlayerSys.GetInstance().GetPlayerResource()[Points];
        Controls.Get<Label>("Text_Action").Text = points.ToString();
        Controls.Get<Label>("Text_Points").Text = Text(PointsText);
        Controls.Get<Image>("Image_Action").FillAmount = Boxes is [.., var last] ? points / (float)last.Rank : 0; // Rank is the number of points that a box requires
        Controls.Get("Text_RestTime").SetActive(ResetTime >= SysMgr.GetInstance().ServerTime_Second + MinCountdownSeconds);
        Controls.Get("Text_RestTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(
            SysMgr.GetInstance().SecondsUntil(ResetTime), styleTxt: Text(SharedTexts.RefreshesIn, "{0}"), aType: TimeType);
        Refresh();

        var quests = GroupByStatus(QuestType);
        // Rewards to claim come first, the latest at the top.
        QuestUIDataList =
        [
            .. quests[QuestStatus.Reward].Reverse(), .. quests[QuestStatus.Running], .. GetUnsentQuests(),
            .. quests[QuestStatus.Disabled], .. quests[QuestStatus.Rewarded],
        ];
        ShowRows();
        return true;
    }

    /// <summary>Updates only the boxes.</summary>
    public override void Refresh()
    {
        _isClaiming = false;
        for (var i = 0; i < _boxCells.Count; i++)
        {
            _boxCells[i].Owner.SetActive(i < Boxes.Count);
            if (i < Boxes.Count)
            {
                _boxCells[i].Show(i, Boxes[i].Rank, StatusOf(Boxes[i]));
            }
        }
    }

    public override void StopEffect() => _boxCells.ForEach(static box => box.Shine(false));

    protected virtual BoxStatus StatusOf(QuestDailyReward box) => Quests.CheckDailyRank(box);

    protected override void Created()
    {
        base.Created();
        var boxRow = Controls.Get("GO_Reward").Transform;
        for (var i = 0; i < boxRow.ChildCount; i++)
        {
            var box = boxRow.Child(i).Owner.AddComponent<QuestBox>();
            var index = i;
            box.ClickEvent += () => OpenBox(Boxes[index]);
            _boxCells.Add(box);
        }
    }

    protected override DailyButton AddRow(SceneObject cell)
    {
        var row = NewRow(cell);
        row.OnDailyGoButtonClickEvent += _ => Close();
        return row;
    }

    protected virtual DailyButton NewRow(SceneObject cell) => cell.AddComponent<DailyButton>();

    protected override void Fill(DailyButton row, QuestUIData quest, int index) => row.Show(quest, index, Points, Controls.Get<Image>("Image_Point").RectTransform);

    /// <summary>Returns the quests that the server hasn't sent yet, because they open at a later stage of the expedition.</summary>
    private IEnumerable<QuestUIData> GetUnsentQuests() => (SchemeMgr.singleton.GetQuestInfoMgr().GetQuestListByType(QuestType, PlayerLevel: -1) ?? [])
        .Where(static quest => Quests.GetQuestData(quest.Id) == null && quest.Stage > KingExpeditionSys.GetInstance().GetCurStage())
        .OrderBy(static quest => quest.Stage).Select(static quest => new QuestUIData { QuestInfo = quest });

    private void OpenBox(QuestDailyReward box)
    {
        if (_isClaiming)
        {
            return;
        }
        if (StatusOf(box) == BoxStatus.Ready)
        {
            _isClaiming = true;
            Quests.RequestReceiveReward(BoxType, box.Id);
            return;
        }
        UIMgr.instance.OpenPanel<QuestRewardTip>().ShowDailyRewardTip(box, (int)StatusOf(box));
    }
}
