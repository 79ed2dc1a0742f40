/*
 * Connects the buttons of one gallery page to the shared dialogs, hints and popups, and feeds them
 * with sample data. Fill only registers click handlers, so nothing opens until a button is
 * clicked. Dialogs that ask something answer through callbacks, which write into the one label
 * Text_Answer. Rewards, the opened box and the flying gold need more preparation, which is done in
 * methods of their own. OpenBox reads the item table, so that table has to be loaded before its
 * button is clicked.
 */
using ItemMsg;
using Vantor.Data.Language;
using Vantor.Data.Scheme.Info;
using Vantor.Data.Scheme.Mgr;
using Vantor.Engine;
using Vantor.Net.Msg;
using Vantor.UI;
using Vantor.UI.AcquisitionMode;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;
using Vantor.UI.Item;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>The gallery's page with the dialogs that several screens share.</summary>
internal static class GalleryDialogs
{
    /// <summary>Id of the first of four items that contain gold.</summary>
    private const int _goldItemId = 5001;
    /// <summary>
    /// Names the item in the message of Btn_Item as well as the box that OpenBox opens.
    /// </summary>
    private const int _boxItemId = 5813;

    public static void Fill(ControlIndex controls)
    {
        var dialogs = MessagePanelMgr.GetInstance();
        var answer = controls.Get<Label>("Text_Answer");
        controls.OnClick("Btn_Confirm", () => dialogs.ShowDoubleConfirmPanel("Leave the game?", ShowResult, isShowToggle: true, toggleText: "Don't ask again today"));
        // The number after the + replaces the {0}, large and red.
        controls.OnClick("Btn_Single", () => dialogs.ShowSingleConfirmPanel("The tournament begins in an hour. You need {0} more points+500", ShowResult));
        controls.OnClick("Btn_Save", () => dialogs.ShowSaveConfirmPanel("Keep the changes to your island?", ShowResult, OKButtonEnabled: false));
        // The text holds a tag with the name of an icon, and the last argument turns such a name
        // into a sprite. Theme.Current is read only when that function runs, not when the handler
        // is registered.
        controls.OnClick("Btn_Picture", () => dialogs.ShowImageTextConfirmPanel(
            $"Pay {LinkImageText.GetImgRichText("DiamondStone", 40)} 50 for another turn?", ShowResult, isSingle: false, static name => Theme.Current!.FindIcon(name)));
        // Typed text is escaped because the label reads markup: a typed tag would otherwise change
        // the look of the answer instead of being shown.
        controls.OnClick("Btn_Input", () => dialogs.ShowInputPanel(SharedTexts.EnterNewName, (isOk, text) => answer.Text = $"{isOk}: {Label.Escape(text)}", Limit: 14));
        controls.OnClick("Btn_Price", () => dialogs.ShowBuyResourcePanel("Finish the building at once?", 5, (isOk, _) => answer.Text = $"Paid: {isOk}"));

        controls.OnClick("Btn_Toast", () => UIMgr.instance.OpenPanel<MessageInfo>().ShowMessage("Your storage is full"));
        controls.OnClick("Btn_Message", () => dialogs.ShowMessageBox("The server can't be reached. Check your connection and try again.", "No connection"));
        controls.OnClick("Btn_Item", () => UIMgr.instance.OpenPanel<MessageInfoWithItemPanel>().Show("Your box is being opened: {0}", _boxItemId, 1, UpdateTime: true, Time: 750));
        // Gives the ids -1, 5002, 5003, -4 and 5001, with amounts from 50 to 250.
        controls.OnClick("Btn_Rewards", () => ShowRewards(5));
        // Runs through the same few ids over and over, with amounts up to 2,000.
        controls.OnClick("Btn_Many", () => ShowRewards(40));
        controls.OnClick("Btn_Box", OpenBox);
        controls.OnClick("Btn_Fly", () => ShowFlyingGold(controls.Get("Btn_Fly")));

        controls.OnClick("Btn_Tip", () => dialogs.ShowTip("Gold from your mines lands here, as long as there is room for it.", controls.Get("Btn_Tip")));
        // A resource is passed as its negated type, which keeps it apart from the positive ids of
        // items.
        controls.OnClick("Btn_ItemTip", () => UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(-(int)ResourceType.RT_Gold, 12_000));
        // Count is how much the player needs, Num how much the player has.
        controls.OnClick("Btn_Ways", () => UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = 500, Num = 320 }], SelectedId: 0));
        controls.OnClick("Btn_Waiting", () => UIMgr.instance.OpenPanel<WaitingPanel>());

        // Ignores the source, since the answers go to the same label whichever dialog they come
        // from.
        void ShowResult(ConfirmPanel.ConfirmPanelResult result, object? source, bool isOn) => answer.Text = isOn ? $"{result}, ticked" : $"{result}";
    }

    /// <summary>Shows rewards. Every third one is a resource, which has a negative id.</summary>
    private static void ShowRewards(int count) => UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList(
        [.. Enumerable.Range(0, count).Select(static i => new QuestReward { ItemId = i % 3 == 0 ? -1 - (i % 4) : _goldItemId + (i % 4), Num = (i + 1) * 50 })],
        "Rewards", "You cleared stage 3-8.");

    /// <summary>
    /// Picks the first item of each of three kinds from the table, so no item ids are fixed here
    /// apart from the box. First throws if the table has no item of one of these kinds.
    /// </summary>
    private static void OpenBox()
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr()._ItemInfoList._List.Values;
        EM_SuperType[] kinds = [EM_SuperType.E_Card, EM_SuperType.E_BuildCard, EM_SuperType.E_Speedup];
        UIMgr.instance.OpenPanel<RewardBoxOpenTip>().Init(
            _boxItemId, [.. kinds.Select(kind => new ITEM_INFO { ItemId = (uint)items.First(item => (EM_SuperType)item.SuperType == kind).Id, Count = 2 })],
            [new RESOURCE_INFO { ResourceType = (int)ResourceType.RT_Gold, Count = 1200 }]);
    }

    /// <summary>Lets gold fly away from a button, as if the player had taken a reward.</summary>
    private static void ShowFlyingGold(SceneObject button)
    {
        var transform = new RectTransform { SizeDelta = new(84, 84) };
        var icon = new SceneObject("Icon", transform, button.Transform) { Layer = button.Layer }.AddComponent<Image>();
        icon.Sprite = UI.UIResources.UIResourcesMgr.GetInstance().GetResoucesIcon_Small(ResourceType.RT_Gold);
        icon.AddComponent<UIGameSourceCollect>().InstancContainer(targetPosition: new(900, 690), iconCount: 6);
        // The icon has done its part once InstancContainer has returned. Without this line, each
        // click would leave another icon on the button.
        EngineObject.Destroy(icon.Owner);
    }
}
