using System.Globalization;
using Vantor.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>
/// Creates the codes in messages, and converts messages into texts for labels. "[0_4]" is the code of an emoji, "[Href=4|17|1|3|Oakheart]" is the code of
/// a link with its arguments. Tags that players type are shown as text.
/// </summary>
public static class ChatMsgFactory
{
    private const string _linkPrefix = "[Href=";
    private const int _emojiSize = 35;

    /// <summary>For each kind of link: the number of parts including the kind, and the text ids of the description and the words to click.</summary>
    private static readonly Dictionary<HrefType, (int Parts, int Desc, int Label)> _links = new()
    {
        [HrefType.Team] = (3, 202043, 202042), // arguments: the monster's id, and the view in which the sender is
        [HrefType.TeamTreasure] = (3, 507016, 202042), // arguments: the sender's level, and the view in which the sender is
        [HrefType.PK] = (5, 306105, 306106), // arguments: the sender's name, level, x and y
        [HrefType.Guild] = (5, 86002, 80138), // arguments: the guild's id, server, level and name
        [HrefType.BorderlandMatch] = (4, 310009, 310013), // arguments: the number of players who are ready, and the sender's x and y
    };

    /// <summary>Returns the code that stands for an emoji or a sticker in a message, such as "[0_4]".</summary>
    public static string GetEmojiCode(ExpressionType set, int index) => $"[{(int)set}_{index}]";

    /// <summary>Returns the text of a message, with pictures for the emoji.</summary>
    public static string GetEmojiText_Full(string text, float size = _emojiSize) =>
        ReplaceEmoji(Label.Escape(text), index => LinkImageText.GetImgRichText($"0_{index}", size));

    /// <summary>Returns the text of a message, with pictures for the emoji that are as large as the text.</summary>
    public static string GetEmojiText_Full_TMP(string text) => ReplaceEmoji(Label.Escape(text), GetEmojiText_TMP);

    /// <summary>Returns the tag for an emoji that is as large as the text.</summary>
    public static string GetEmojiText_TMP(int index) => EmojiTranslator.MatchOperate($"#EmojiOne_{index}");

    /// <summary>Returns a message in which a word replaces emoji and stickers.</summary>
    public static string GetEmojiText_Simple(string text, ChatMsgType type)
    {
        const int emojiText = 6986;
        var word = $"[{Text(emojiText)}]";
        return type == ChatMsgType.Picture ? word : ReplaceEmoji(Label.Escape(text), _ => word);
    }

    /// <summary>Returns a message as a line without pictures and clickable links.</summary>
    public static string GetLine(ChatMessageData message) => message.msgType == ChatMsgType.Herf
        ? ParseHrefCode(message.msgContent, clickable: false, "#ffb71d")
        : GetEmojiText_Simple(message.msgContent, message.msgType);

    /// <summary>Returns the code of a link. Separators within the arguments are replaced by spaces.</summary>
    public static string GetHrefCode(HrefType type, params string[] arguments) =>
        $"{_linkPrefix}{string.Join('|', [((int)type).ToString(CultureInfo.InvariantCulture), .. arguments.Select(static text => text.Replace('|', ' ').Replace(']', ' '))])}]";

    /// <summary>Returns a link's kind and arguments; null if the text isn't a link. Incomplete links are <see cref="HrefType.None"/>.</summary>
    public static (HrefType Type, string[] Arguments)? ReadHrefCode(string code)
    {
        if (!code.StartsWith(_linkPrefix, StringComparison.Ordinal) || !code.EndsWith(']'))
        {
            return null;
        }
        var parts = code[_linkPrefix.Length..^1].Split('|');
        var type = GetHrefType(parts[0]);
        return _links.TryGetValue(type, out var link) && link.Parts == parts.Length ? (type, parts[1..]) : (HrefType.None, []);
    }

    /// <summary>Returns the description of a link, followed by the words to click.</summary>
    /// <param name="clickable">Whether the words can be clicked. Otherwise they are only coloured.</param>
    public static string ParseHrefCode(string code, bool clickable, string color)
    {
        if (ReadHrefCode(code) is not var (type, arguments))
        {
            return "";
        }
        var link = GetLink(type, color, clickable);
        return type == HrefType.None ? link : $"{GetLinkDesc(type, [.. arguments.Select(Label.Escape)])} {link}";
    }

    private static string GetLink(HrefType type, string color, bool clickable)
    {
        var label = type == HrefType.None ? "[Link]" : Text(_links[type].Label);
        return clickable ? LinkImageText.GetLinkRichText(label, type.ToString(), color) : $"<color={color}>{label}</color>";
    }

    private static string GetLinkDesc(HrefType type, string[] arguments) => type switch
    {
        HrefType.Team => DescribeMonster(arguments[0]),
        HrefType.PK => Text(_links[type].Desc, arguments[1]),
        HrefType.Guild => Text(_links[type].Desc, arguments[2], arguments[3]),
        HrefType.BorderlandMatch => Text(_links[type].Desc, arguments[0], GlobalInfo.PvpCount.ToString()),
        _ => Text(_links[type].Desc, arguments[0]),
    };

    private static string DescribeMonster(string id) =>
        int.TryParse(id, out var number) && SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(number) is { } monster
            ? Text(monster.TeamText == 0 ? _links[HrefType.Team].Desc : monster.TeamText, Text(monster.NameId), monster.Lv.ToString())
            : Text(_links[HrefType.Team].Desc, "", "0");

    /// <summary>Reads the kind of a link, which is written as a number or, for some kinds, as a name.</summary>
    private static HrefType GetHrefType(string text) => text switch
    {
        nameof(HrefType.PK) => HrefType.PK,
        nameof(HrefType.Guild) => HrefType.Guild,
        nameof(HrefType.BorderlandMatch) => HrefType.BorderlandMatch,
        _ => int.TryParse(text, out var number) ? (HrefType)number : HrefType.None,
    };

    private static string ReplaceEmoji(string text, Func<int, string> show) => Translate(text, code => IsEmoji(code, out var index) ? show(index) : code);

    /// <summary>Replaces the codes of emoji and stickers in a text.</summary>
    private static string Translate(string text, Func<string, string> convert) => new RegexTranslator(@"\[[0-9]+_[0-9]+\]", convert).Translate(text);

    /// <summary>Whether the code stands for an existing emoji, and not for a sticker.</summary>
    private static bool IsEmoji(string code, out int index)
    {
        index = 0;
        return code.Trim('[', ']').Split('_') is [var set, var number] && int.TryParse(set, out var type) && type == (int)ExpressionType.Emoji
            && int.TryParse(number, out index) && index < ChatFriendUIMgr.instance?.emoji_1.Count;
    }
}
