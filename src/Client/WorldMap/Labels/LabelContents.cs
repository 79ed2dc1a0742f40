using Vantor.Sys.Chat.Data;
using Vantor.Sys.Quest;
using Vantor.UI.ChatFriend;
using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>What labels say, whether they stand in the world or on the interface.</summary>
internal static class LabelContents
{
    private const long _soon = 300;
    private const int _elite = 60;

    private static readonly Color _friend = Color.Parse("#33FFAB");
    private static readonly Color _last = Color.Parse("#FF6B5E");

    /// <summary>Whose home it is; friends are green.</summary>
    public static void ShowHome(this ControlIndex controls, ulong userId)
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
        name.Color = isOwn || teams.IsTeammateToSelf(userId) ? _friend : Color.White;
        controls.ShowBelow("Txt_Guild", role.guild?.gShortName);
        controls.Get("LvOwn").SetActive(isOwn);
        controls.Get("TeamFlag").SetActive(teams.IsCaptain(userId));
    }

    /// <summary>A monster's name, and what it is.</summary>
    /// <param name="boss">What a lord is called, and below what a strong monster is.</param>
    public static void ShowMonster(this ControlIndex controls, UnitData monster, string boss, string elite)
    {
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(monster)) is { } npc)
        {
            controls.Get<Label>("Txt_Lv").Text = npc.Lv.ToString();
            controls.Get<Label>("Txt_Name").Text = Text(npc.NameId);
            controls.ShowBelow("Txt_Title", npc.SubType switch { 30 or 31 => boss, _elite => elite, _ => null });
        }
    }

    /// <summary>What a treasure or its guard is called.</summary>
    public static void ShowName(this ControlIndex controls, UnitData unit)
    {
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(unit)) is { } npc)
        {
            controls.Get<Label>("Txt_Name").Text = Text(npc.NameId);
        }
    }

    /// <summary>A person no longer has anything to do with a quest.</summary>
    public static bool IsQuestOver(UnitData unit) => unit is NormalNpcData person && QuestSys.GetInstance().GetNPCQuestType(person.npcId) == 0;

    /// <summary>Swords over a home that fights.</summary>
    public static void ShowFight(this ControlIndex controls, EUnitType type, ulong id) =>
        controls.Get("HP").SetActive(WorldMapSystem.Instance.GetUnitData(type, id) is HomeData { IsBattleState: true });

    /// <summary>A person's name; a lock while what he leads to is closed, a mark while something waits there.</summary>
    public static void ShowNpc(this ControlIndex controls, UnitData person)
    {
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(person)) is not { } npc)
        {
            return;
        }
        controls.Get<Label>("Txt_Name").Text = Text(npc.NameId);
        var feature = (FunctionOpenType)npc.Function;
        var marks = SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNode(0, npc.Id);
        controls.Get("Lock").SetActive(marks is { LockTips: 1 } && !PlayerSys.GetInstance().CheckFunctionOpened(feature));
        controls.Get("Reward").SetActive(marks is { RewardTips: 1 } && WorldUIUtil.singleton.CheckFunctionRedPoint(feature));
    }

    /// <summary>How long somebody still stays; red when that is nearly over.</summary>
    public static void ShowTimeLeft(this ControlIndex controls, string control, long seconds)
    {
        var text = controls.Get<Label>(control);
        text.Text = UITools.GetInstance().FormateTime(seconds);
        text.Color = seconds > _soon ? Color.White : _last;
    }

    /// <summary>The bubble grows with what was said.</summary>
    /// <param name="withEmoji">Makes a text of what was typed.</param>
    public static void ShowTalk(this ControlIndex controls, ChatMessageData message, Func<string, string> withEmoji)
    {
        const string link = "#ffb71d";
        const float narrowest = 112;
        const float widest = 300;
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
            ? ChatMsgFactory.ParseHrefCode(message.msgContent, clickable: false, link)
            : withEmoji(message.msgContent);
        text.Owner.GetOrAddComponent<LayoutElement>().Preferred = new Vector2(Math.Clamp(text.PreferredSize.X, narrowest, widest), -1);
    }

    private static void ShowBelow(this ControlIndex controls, string control, string? text)
    {
        controls.Get(control).SetActive(!string.IsNullOrEmpty(text));
        controls.Get<Label>(control).Text = Label.Escape($"[{text}]");
    }
}
