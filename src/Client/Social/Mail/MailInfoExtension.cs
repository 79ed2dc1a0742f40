using MailMsg;

namespace Vantor.Sys.Mail;

/// <summary>What a mail says and brings, the same on every screen.</summary>
public static class MailInfoExtension
{
    /// <summary>The end of a season in the Peak Arena. Its value is the points, but what counts is the class.</summary>
    private const int _peakSeason = 80001;

    private const int _rewards = 23;

    /// <summary>True while there is something left to take.</summary>
    public static bool HasGifts(this MAIL_INFO mail) => !mail.MailStatus.GotFlag && mail.ItemData.Count + mail.ResourceData.Count > 0;

    public static IEnumerable<QuestReward> MergeRewardItem(this MAIL_INFO mail) => RewardCells.Of(mail.ItemData, mail.ResourceData);

    public static string GetTitle(this MAIL_INFO mail) => mail.NameArgs.Count > 0 ? Label.Escape(mail.NameArgs[0].Value) : TextIfAny(mail.Name);

    /// <summary>Letters of the game know more than those that players write.</summary>
    public static string GetBody(this MAIL_INFO mail)
    {
        IEnumerable<string> values = mail.DescArgs.Select(static value => Label.Escape(value.Value));
        if ((MAIL_TYPE)mail.Type != MAIL_TYPE.MtSystem)
        {
            return TextIfAny(mail.Desc, [.. values]);
        }
        if (mail.TemplateId == _peakSeason && int.TryParse(mail.DescArgs.FirstOrDefault()?.Value, out var points))
        {
            var arenas = SchemeMgr.singleton.GetArenaInfoMgr();
            values = [(arenas.GetPeakArenaClassInfoCount() + arenas.GetPeakArenaClassId(points).ClassId + 1).ToString()];
        }
        else if (mail.IntDescArgs.Count > 0)
        {
            values = mail.IntDescArgs.Select(static value => TextIfAny((int)value.Value));
        }
        var body = TextIfAny(mail.Desc, [.. values]);
        return body == "" ? Text(_rewards) : body;
    }
}
