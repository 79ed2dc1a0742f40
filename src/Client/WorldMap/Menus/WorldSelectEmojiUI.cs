using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.UI.ChatFriend;

namespace Vantor.UI.WorldMap;

/// <summary>The stickers that the player can show above their island: a few quick choices, and a list of all.</summary>
public sealed class WorldSelectEmojiUI : UIBase_Main
{
    /// <summary>Parent object of the quick choices.</summary>
    private RectTransform _emojiObj = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.World.Prefab.WorldSelectEmojiUI_prefab;

    public override bool HideLastPanel() => false; // the main screen stays visible

    public override void OnCreate()
    {
        var template = ABResourcesFolder.GetInstance().UI.World.Prefab.WorldSelectEmojiItem_prefab.LoadTemplate();
        _emojiObj = (RectTransform)Controls.Get("Emoji").Transform;
        for (var i = 0; i < _emojiObj.ChildCount; i++)
        {
            ShowEmoji(SceneObject.Instantiate(template, _emojiObj.Child(i)), i, isQuickChoice: true);
        }
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += (item, index) => ShowEmoji(item, index, isQuickChoice: false);
        list.Init(ChatFriendUIMgr.instance!.emoji_2.Count, template); // emoji_2 contains the stickers
        Controls.OnClick("Btn_EmojiList", OnBtnEmojiListClick);
        Controls.OnClick("Btn_Back", OnBtnBackClick);
        OnSurfaceClick("Cover", () => Close());
        ShoweEmojiList(false);
        WorldFunctionUI.SetMainButtonsHidden(isHidden: true);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        WorldFunctionUI.SetMainButtonsHidden(isHidden: false);
    }

    /// <summary>Keeps the quick choices above the player's island.</summary>
    protected override void LateFrame()
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null && map.isEnter)
        {
            _emojiObj.AnchoredPosition = UIMgr.instance.GetUIPosition(map.GetClientWorldPosByServerWorldPos(PlayerSys.GetInstance().GetUserPos()));
        }
    }

    private void ShowEmoji(SceneObject item, int index, bool isQuickChoice) => item.GetOrAddComponent<WorldSelectEmojiItem>().Init(index, OnItemClick, isQuickChoice);

    private void OnBtnEmojiListClick() => ShoweEmojiList(true);

    private void OnBtnBackClick() => ShoweEmojiList(false);

    private void ShoweEmojiList(bool isShown)
    {
        Controls.Get("EmojiList").SetActive(isShown);
        Controls.Get("Btn_Back").SetActive(isShown);
        Controls.Get("Emoji").SetActive(!isShown);
        Controls.Get("Btn_EmojiList").SetActive(!isShown);
    }

    private void OnItemClick(WorldSelectEmojiItem item)
    {
        if (!OpeningPause.IsOver) // a double click on the button that opens the panel would send a sticker
        {
            return;
        }
        if (!ChatSys.GetInstance().CheckPauseOrExplain())
        {
            return;
        }
        ChatSys.GetInstance().RequestSendMsg((int)ChannelType.Nearby, targetUserId: 0, ChatMsgFactory.GetEmojiCode(ExpressionType.Hero, item.index), ChatMsgType.Picture);
        Close();
    }
}
