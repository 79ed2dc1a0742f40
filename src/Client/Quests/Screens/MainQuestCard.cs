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
    private const int _boxKind = 3; // the most precious reward box

    /// <summary>Stands for the main quest where the index of a row is expected.</summary>
    private const int _mainQuestIndex = -99;

    /// <summary>The piece of the island in the picture, with the building on it.</summary>
    private SceneObject? _plot;

    /// <summary>Id of the quest that the picture is about; 0 for none.</summary>
    private int _shownQuest;

    /// <summary>Id of the chapter whose reward box is shown.</summary>
    private int _chapter;

    /// <summary>The main quest on the card, with its progress, rewards and buttons.</summary>
    public MainButton _MainButton { get; private set; } = null!;

    private static QuestSys Quests => QuestSys.GetInstance();

    private static QuestInfoMgr Table => SchemeMgr.singleton.GetQuestInfoMgr();

    /// <summary>Id of a chapter whose reward can be claimed, which may be an earlier chapter; 0 for none.</summary>
    private static int ClaimableChapter => Quests.GetFinishedChapter();

    /// <summary>Shows the main quest. After the last quest, the card stays until the box of its chapter is opened.</summary>
    public void Show()
    {
        var quest = Quests.GetMainQuestData();
        var info = quest != null ? Table.GetQuestInfo(quest.Id) : Table.GetChapter(ClaimableChapter).LastOrDefault();
        Owner.SetActive(info != null);
        if (info == null)
        {
            return;
        }
        Controls.Get("GO_L").SetActive(quest != null); // the part below the picture, with the quest
        if (quest != null)
        {
            _MainButton.ShowQuest(new QuestUIData { QuestData = quest, QuestInfo = info }, _mainQuestIndex);
        }
        ShowChapter(info, areAllQuestsDone: quest == null);
        if (_shownQuest != info.Id)
        {
            _shownQuest = info.Id;
            ShowBuilding(info.StepInfoList[^1]);
        }
    }

    protected override void Created()
    {
        _MainButton = Owner.AddComponent<MainButton>();
        Controls.OnClick("Btn_Chapter", ClaimOrShowChapterReward);
    }

    /// <summary>Shows a chapter, with a mark for each of its quests. In a long chapter, each mark stands for several quests.</summary>
    private void ShowChapter(QuestInfo current, bool areAllQuestsDone)
    {
        Controls.Get<Label>("Text_Chapter").Text = Text(SharedTexts.Chapter, current.ChapterId.ToString());
        Controls.Get<Label>("Text_main").Text = Text(Table.GetQuestChapterInfo(current.ChapterId)?.ChapterName ?? current.Name);
        var quests = Table.GetChapter(current.ChapterId);
        var done = areAllQuestsDone ? quests.Count : quests.FindIndex(quest => quest.Id == current.Id);
        var marks = Controls.Get("GO_Marks").Transform;
        var shownMarks = Math.Min(quests.Count, marks.ChildCount);
        for (var i = 0; i < marks.ChildCount; i++)
        {
            marks.Child(i).Owner.SetActive(i < shownMarks);
            marks.Child(i).Find("Done")!.Owner.SetActive(i < done * shownMarks / quests.Count);
        }
        _chapter = ClaimableChapter is > 0 and var claimable ? claimable : current.ChapterId;
        Controls.Get("Image_ChapterReady").SetActive(_chapter == ClaimableChapter);
        Controls.Get<Image>("Image_Chest").Sprite = QuestBox.PictureOf(_boxKind, isOpen: Quests.GetNextChapterReward(_chapter) == null);
    }

    /// <summary>Claims the reward of the chapter, or shows how many quests are missing.</summary>
    private void ClaimOrShowChapterReward()
    {
        const int questsToRewardText = 674009;
        if (_chapter == ClaimableChapter)
        {
            Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttChapter, _chapter);
        }
        else if (Quests.GetNextChapterReward(_chapter) is { } next)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList(
                [.. next.Reward], Text(SharedTexts.RewardPreview), Text(questsToRewardText, Quests.CountQuestsToNextReward(_chapter).ToString()));
        }
    }

    /// <summary>Shows the building that the quest is about, or else a hero camp, on a piece of the island.</summary>
    private void ShowBuilding(QuestStepInfo step)
    {
        const float plotScale = 33;
        const float spaceBelowPlot = 92;
        const float plotWidth = 4.2f;
        const float campWidth = 7.6f;
        if (_plot != null)
        {
            ResourcesManager.Instance.Destroy(_plot);
        }
        var frame = (RectTransform)Controls.Get("GO_Figure").Transform;
        var plotPosition = new Vector3(frame.Rect.Center.X, frame.Rect.Min.Y + spaceBelowPlot, 0);
        _plot = AddModel(ABResourcesFolder.GetInstance().story.Plot_prefab, frame, plotPosition, plotScale, new Vector3(-24, 20, 0));
        // BuildingLevelShownOnIsland and BuildingLevel require the same, but lead the player to different places.
        var isAboutBuilding = (Goal)step.SubType is Goal.BuildingLevelShownOnIsland or Goal.BuildingLevel or Goal.ResourceOfBuilding;
        var building = isAboutBuilding ? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(step.QuestValue1) : null;
        var level = building == null ? 0 : Math.Max(BuildingSys.GetInstance().GetBuildingLevel(building.Id), 0);
        var asset = building == null ? null : ResourcesMgr.GetInstance().GetBuildingAssetInfo(building.Id, level, 0); // 0: the usual model
        var width = building == null ? campWidth : building.Width * BaseGrid.CellSize;
        var model = AddModel(asset ?? ABResourcesFolder.GetInstance().buildings.HeroCamp_prefab, _plot.Transform, default, Math.Min(1, plotWidth / width), default);
        BuildingController.ShowFormOfLevel(model, level + 1); // gives a core the look of its level; the method counts levels from 1
        var (minY, maxY) = (model.Transform.Position.Y, frame.TransformPoint(new Vector3(0, frame.Rect.Max.Y, 0)).Y);
        var modelTop = model.GetComponentsInChildren<Renderer>().Max(static renderer => (float?)renderer.Bounds.Max.Y) ?? maxY;
        model.Transform.LocalScale *= Math.Min(1, (maxY - minY) / (modelTop - minY)); // the building must fit below the chapter's name
        AddModel(ABResourcesFolder.GetInstance().heroes.Fern_prefab, _plot.Transform, new Vector3(-1.5f, 0, -1.7f), 0.85f, new Vector3(0, 175, 0)); // a hero beside the building
    }

    private SceneObject AddModel(AssetInfo asset, Transform parent, Vector3 position, float size, Vector3 rotation)
    {
        var model = ResourcesManager.Instance.Instantiate(asset, parent)!;
        model.SetLayerRecursively(Owner.Layer);
        model.Transform.LocalPosition = position;
        model.Transform.LocalScale = new Vector3(size);
        model.Transform.LocalEulerAngles = rotation;
        return model;
    }
}
