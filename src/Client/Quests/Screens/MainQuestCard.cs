using QuestMsg;
using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The card of the main quest, with a picture of what it is about, and the progress of its chapter.</summary>
public sealed class MainQuestCard : SkinPart
{
    private const int _chapterNumber = 674008;
    private const int _chest = 3;

    /// <summary>Stands for the main quest where the index of a row is expected.</summary>
    private const int _aboveAllRows = -99;

    private SceneObject? _plot;
    private int _shown;

    /// <summary>Id of the chapter whose chest is shown.</summary>
    private int _chapter;

    public MainButton _MainButton { get; private set; } = null!;

    private static QuestSys Quests => QuestSys.GetInstance();

    private static QuestInfoMgr Table => SchemeMgr.singleton.GetQuestInfoMgr();

    /// <summary>Shows the main quest. After the last quest, the card stays until the chest of its chapter is opened.</summary>
    public void Show()
    {
        var quest = Quests.GetMainQuestData();
        var info = quest != null ? Table.GetQuestInfo(quest.Id) : Table.GetChapter(Quests.GetFinishedChapter()).LastOrDefault();
        Owner.SetActive(info != null);
        if (info == null)
        {
            return;
        }
        Controls.Get("GO_L").SetActive(quest != null);
        if (quest != null)
        {
            _MainButton.ShowQuest(new QuestUIData { QuestData = quest, QuestInfo = info }, _aboveAllRows);
        }
        ShowChapter(info, isOver: quest == null);
        if (_shown != info.Id)
        {
            _shown = info.Id;
            ShowFigure(info.StepInfoList[^1]);
        }
    }

    protected override void Created()
    {
        _MainButton = Owner.AddComponent<MainButton>();
        Controls.OnClick("Btn_Chapter", OpenChapter);
    }

    /// <summary>Shows a chapter, with a mark for each of its quests.</summary>
    private void ShowChapter(QuestInfo current, bool isOver)
    {
        Controls.Get<Label>("Text_Chapter").Text = Text(_chapterNumber, current.ChapterId.ToString());
        Controls.Get<Label>("Text_main").Text = Text(Table.GetQuestChapterInfo(current.ChapterId)?.ChapterName ?? current.Name);
        var quests = Table.GetChapter(current.ChapterId);
        var done = isOver ? quests.Count : quests.FindIndex(quest => quest.Id == current.Id);
        var marks = Controls.Get("GO_Marks").Transform;
        for (var i = 0; i < marks.ChildCount; i++)
        {
            marks.Child(i).Owner.SetActive(i < quests.Count);
            marks.Child(i).Find("Done")!.Owner.SetActive(i < done);
        }
        // The reward of an earlier chapter may be unclaimed.
        _chapter = Quests.GetFinishedChapter() is > 0 and var finished ? finished : current.ChapterId;
        Controls.Get("Image_ChapterReady").SetActive(_chapter == Quests.GetFinishedChapter());
        Controls.Get<Image>("Image_Chest").Sprite = QuestBox.PictureOf(_chest, isOpen: Quests.NextOfChapter(_chapter) == null);
    }

    private void OpenChapter()
    {
        const int moreQuests = 674009;
        if (_chapter == Quests.GetFinishedChapter())
        {
            Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttChapter, _chapter);
        }
        else if (Quests.NextOfChapter(_chapter) is { } next)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. next.Reward], Text(SharedTexts.RewardPreview), Text(moreQuests, Quests.GetChapterRest(_chapter).ToString()));
        }
    }

    /// <summary>Shows the building that the quest is about, or else a hero camp, on a piece of the island.</summary>
    private void ShowFigure(QuestStepInfo step)
    {
        const float size = 33;
        const float room = 4.2f;
        const float camp = 7.6f;
        if (_plot != null)
        {
            ResourcesManager.Instance.Destroy(_plot);
        }
        var place = (RectTransform)Controls.Get("GO_Figure").Transform;
        _plot = Add(ABResourcesFolder.GetInstance().story.Plot_prefab, place, new Vector3(place.Rect.Center.X, place.Rect.Min.Y + 92, 0), size, new Vector3(-24, 20, 0));
        var isAboutOne = (Goal)step.SubType is Goal.LevelOfBuilding or Goal.BuildingLevel or Goal.ResourceOfBuilding;
        var building = isAboutOne ? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(step.QuestValue1) : null;
        var level = building == null ? 0 : Math.Max(BuildingSys.GetInstance().GetBuildingLevel(building.Id), 0);
        var asset = building == null ? null : ResourcesMgr.GetInstance().GetBuildingAssetInfo(building.Id, level, 0);
        var breadth = building == null ? camp : building.Width * BaseGrid.CellSize;
        var made = Add(asset ?? ABResourcesFolder.GetInstance().buildings.HeroCamp_prefab, _plot.Transform, default, Math.Min(1, room / breadth), default);
        BuildingController.ShowForms(made, level + 1);
        var (foot, most) = (made.Transform.Position.Y, place.TransformPoint(new Vector3(0, place.Rect.Max.Y, 0)).Y);
        var top = made.GetComponentsInChildren<Renderer>().Max(static part => (float?)part.Bounds.Max.Y) ?? most;
        made.Transform.LocalScale *= Math.Min(1, (most - foot) / (top - foot)); // the building must fit below the chapter's name
        Add(ABResourcesFolder.GetInstance().heroes.Fern_prefab, _plot.Transform, new Vector3(-1.5f, 0, -1.7f), 0.85f, new Vector3(0, 175, 0));
    }

    private SceneObject Add(AssetInfo asset, Transform parent, Vector3 place, float size, Vector3 turned)
    {
        var made = ResourcesManager.Instance.Instantiate(asset, parent, false)!;
        made.SetLayerRecursively(Owner.Layer);
        made.Transform.LocalPosition = place;
        made.Transform.LocalScale = new Vector3(size);
        made.Transform.LocalEulerAngles = turned;
        return made;
    }
}
