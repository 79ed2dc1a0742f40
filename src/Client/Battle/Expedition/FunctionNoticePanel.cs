using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.Account;

/// <summary>The panel with the features that the expedition unlocks, and their rewards.</summary>
public sealed class FunctionNoticePanel : UIBase_Panel
{
    private readonly List<ExpStageInfoMgr.FunctionInfo> _List = SchemeMgr.singleton.GetExpStageInfoMgr().GetFunctionList();
    private InfiniteScrollView2 _cards = null!;

    /// <summary>Index of the last feature that is unlocked; -1 if there is none.</summary>
    private int CurId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.FunctionNoticePanel.Prefab.FunctionNoticePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        Controls.OnClick("Image_CurStage", OnImage_CurStageClick);
        _cards = Controls.Get<InfiniteScrollView2>("Content");
        _cards._OnItemShow += (cell, index) => cell.GetOrAddComponent<FunctionNoticePanel_Item>().Show(_List[index], _List.ElementAtOrDefault(index + 1));
        Show();
    }

    private void OnImage_CurStageClick() => _cards.SetContentPosByItemId(CurId);

    /// <summary>Shows the list, beginning at the first feature with an unclaimed reward, or at the next feature to unlock.</summary>
    private void Show()
    {
        const int clearedText = 405307;
        const int nextText = 660177; // "Next (2 of 6): Guest heroes"
        const int allOpenText = 660178;
        if (_List.Count == 0)
        {
            Close();
            return;
        }
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        var hasStage = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(stage) != null;
        var openedCount = _List.TakeWhile(function => function.level <= stage).Count(); // level is the stage that unlocks the feature
        Controls.Get<Label>("Text_CurStage").Text = Controls.Get<Label>("Text_CurStage2").Text = hasStage ? Text(clearedText, KingExpeditionSys.StageName(stage)) : "";
        Controls.Get<Image>("Image_Pro").FillAmount = hasStage ? Math.Min((openedCount + 1f) / _List.Count, 1) : 0; // the path is filled up to the next feature to unlock
        Controls.Get<Label>("Text_Opened").Text = _List.ElementAtOrDefault(openedCount) is { } next
            ? Text(nextText, (openedCount + 1).ToString(), _List.Count.ToString(), NameOf(next))
            : Text(allOpenText);
        var firstUnclaimed = _List.FindIndex(static function => !GuideSys.GetInstance().CheckFuncionOpenReward((uint)function.FuncId));
        CurId = openedCount - 1;
        Log.Info($"CurId:{CurId}");
        var firstShown = Math.Min(openedCount, firstUnclaimed < 0 ? _List.Count - 1 : firstUnclaimed);
        _cards.Init(_List.Count, ABResourcesFolder.GetInstance().UI.Account.FunctionNoticePanel.Prefab.FunctionNoticePanel_Item_prefab.LoadTemplate(), firstShown);
    }

    private static string NameOf(ExpStageInfoMgr.FunctionInfo function) => Text(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)function.FuncId)?.NameId ?? 0);

    /// <summary>Places the flag, which shows how far the player has come. If the flag is out of sight, shows a button that scrolls to it.</summary>
    protected override void LateFrame()
    {
        if (_List.Count == 0)
        {
            return;
        }
        var path = (RectTransform)Controls.Get("GO_Pro").Transform;
        var lastUnlocked = CurId; // -1 for none
        var card = _cards.GetItem(Math.Max(lastUnlocked, 0));
        var firstVisible = _cards.GetCurItemId();
        var x = lastUnlocked < firstVisible ? float.MinValue : float.MaxValue; // far off the screen, on the left or right
        if (card != null)
        {
            x = path.InverseTransformPoint(card.GetComponent<FunctionNoticePanel_Item>()!.GetFlagPosition(isAtStart: lastUnlocked < 0)).X;
        }
        var isSeen = x >= path.Rect.Min.X && x <= path.Rect.Max.X;
        var flag = (RectTransform)Controls.Get("GO_Flag").Transform;
        flag.Owner.SetActive(isSeen);
        if (isSeen)
        {
            flag.LocalPosition = flag.LocalPosition with { X = x };
            var label = (RectTransform)Controls.Get("Text_CurStage2").Transform;
            var maxOffset = (path.Rect.Size.X - label.Size.X) / 2; // keeps the label inside the path
            label.LocalPosition = label.LocalPosition with { X = Math.Clamp(x, -maxOffset, maxOffset) - x };
        }
        var scrollButton = (RectTransform)Controls.Get("Image_CurStage").Transform;
        scrollButton.Owner.SetActive(!isSeen);
        var edge = x < path.Rect.Min.X ? 0 : 1;
        scrollButton.AnchorMin = scrollButton.AnchorMax = scrollButton.Pivot = new Vector2(edge, 0.5f);
        scrollButton.AnchoredPosition = default;
        Controls.Get("Icon_Left").SetActive(edge == 0);
        Controls.Get("Icon_Right").SetActive(edge == 1);
    }
}
