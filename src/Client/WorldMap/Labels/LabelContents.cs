using Vantor.Sys.Chat.Data;
using Vantor.Sys.Quest;
using Vantor.UI.ChatFriend;
using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Fills the labels of units, both those in the world and those on the interface.</summary>
internal static class LabelContents
{
    /// <summary>Remaining seconds up to which a countdown is red.</summary>
    private const long _warningSeconds = 300;

    private static readonly Color _teamColor = Color.Parse("#33FFAB");
    private static readonly Color _warningColor = Color.Parse("#FF6B5E");

    /// <summary>Shows the level, name and guild of an island's owner.</summary>
    public static void ShowOwner(this ControlIndex controls, ulong userId)
    {
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, userId) is not HomeData { role: var role })
        {
            return;
        }
        var isOwn = userId == PlayerSys.OwnId;
        var teams = TeamController.singleton;
        controls.Get<Label>("Txt_Lv").Text = role.level.ToString();
        var name = controls.Get<Label>("Txt_Name");
        name.Text = Label.Escape(role.name);
        name.LimitWidth();
        name.Color = isOwn || teams.IsTeammateToSelf(userId) ? _teamColor : Color.White;
        controls.ShowInBrackets("Txt_Guild", role.guild?.gShortName);
        controls.Get<Label>("Txt_Guild").LimitWidth();
        controls.Get("LvOwn").SetActive(isOwn);
        controls.Get("TeamFlag").SetActive(teams.IsCaptain(userId));
    }

    /// <summary>Shows the level and name of a monster and, if it is a strong one, its title.</summary>
    public static void ShowMonster(this ControlIndex controls, UnitData monster, string lordTitle, string eliteTitle)
    {
        const int lordSubType = 30;
        const int otherLordSubType = 31;
        const int eliteSubType = 60;
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(monster)) is { } npc)
        {
            controls.Get<Label>("Txt_Lv").Text = npc.Lv.ToString();
            controls.Get<Label>("Txt_Name").Text = Text(npc.NameId);
            var title = npc.SubType switch
            {
                lordSubType or otherLordSubType => lordTitle,
                eliteSubType => eliteTitle,
                _ => null,
            };
            controls.ShowInBrackets("Txt_Title", title);
        }
    }

    /// <summary>Shows the name of a treasure or of its guard.</summary>
    public static void ShowName(this ControlIndex controls, UnitData unit)
    {
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(unit)) is { } npc)
        {
            controls.Get<Label>("Txt_Name").Text = Text(npc.NameId);
        }
    }

    public static bool IsNpcWithoutQuest(UnitData unit) => unit is NormalNpcData npc && QuestSys.GetInstance().GetNPCQuestType(npc.npcId) == 0;

    /// <summary>Shows swords in the label of a player's island during a battle, and hides them otherwise.</summary>
    public static void ShowOrHideSwords(this ControlIndex controls, EUnitType type, ulong id)
    {
        const string swords = "HP";
        controls.Get(swords).SetActive(WorldMapSystem.Instance.GetUnitData(type, id) is HomeData { IsBattleState: true });
    }

    /// <summary>Shows an NPC's name. Some NPCs also have a mark for a reward, or a lock.</summary>
    public static void ShowNpc(this ControlIndex controls, UnitData unit)
    {
        const int mainMap = 0;
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(unit)) is not { } npc)
        {
            return;
        }
        controls.Get<Label>("Txt_Name").Text = Text(npc.NameId);
        var feature = (FunctionOpenType)npc.Function;
        var miniMapNode = SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNode(mainMap, npc.Id);
        controls.Get("Lock").SetActive(miniMapNode is { LockTips: 1 } && !PlayerSys.GetInstance().CheckFunctionOpened(feature));
        controls.ShowWhile("Reward", () => miniMapNode is { RewardTips: 1 } && WorldUIUtil.singleton.CheckFunctionRedPoint(feature));
    }

    /// <summary>Shows the time left for a treasure or until its guard leaves, in red if it is short.</summary>
    public static void ShowTimeLeft(this ControlIndex controls, string control, long seconds)
    {
        var text = controls.Get<Label>(control);
        text.Text = UITools.GetInstance().FormateTime(seconds);
        text.Color = seconds > _warningSeconds ? Color.White : _warningColor;
    }

    /// <summary>Shows a chat message in a speech bubble, which is up to six lines high. Longer texts shrink, then end in dots.</summary>
    /// <param name="withEmoji">Converts the typed message into a text with emoji.</param>
    public static void ShowChatMessage(this ControlIndex controls, ChatMessageData message, Func<string, string> withEmoji)
    {
        const string linkColor = "#ffb71d";
        const float minWidth = 112;
        const float maxWidth = 300;
        const float maxHeight = 120;
        var isSticker = message.msgType == ChatMsgType.Picture;
        controls.Get("Emoji").SetActive(isSticker);
        controls.Get("LinkImageText").SetActive(!isSticker);
        if (isSticker)
        {
            controls.Get<Image>("Emoji").Sprite = ChatFriendUIMgr.instance?.GetImage(message.msgContent.Replace("[", "").Replace("]", ""));
            return;
        }
        var text = controls.Get<LinkImageText>("LinkImageText");
        text.funLoadSprite = static name => ChatFriendUIMgr.instance?.GetImage(name);
        text.Text = message.msgType == ChatMsgType.Herf
            ? ChatMsgFactory.ParseHrefCode(message.msgContent, clickable: false, linkColor)
            : withEmoji(message.msgContent);
        var width = Math.Clamp(text.PreferredSize.X, minWidth, maxWidth);
        text.Owner.GetOrAddComponent<LayoutElement>().Preferred = new Vector2(width, Math.Min(text.GetHeightForWidth(width), maxHeight));
    }

    /// <summary>Limits the width of a name that a player has chosen. Some single characters are as wide as ten others, and would cover the other islands.</summary>
    private static void LimitWidth(this Label name)
    {
        const float maxWidth = 240;
        const float heightOfContent = -1; // a negative height means: as high as the text
        name.Owner.GetOrAddComponent<LayoutElement>().Preferred = new Vector2(Math.Min(name.PreferredSize.X, maxWidth), heightOfContent);
    }

    /// <summary>Shows a text in brackets, or hides the control if there is no text.</summary>
    private static void ShowInBrackets(this ControlIndex controls, string control, string? text)
    {
        controls.Get(control).SetActive(!string.IsNullOrEmpty(text));
        controls.Get<Label>(control).Text = Label.Escape($"[{text}]");
    }
}
