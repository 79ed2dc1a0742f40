using MailMsg;

namespace Vantor.Sys.Mail;

/// <summary>Extension methods that return the texts and gifts of a mail, for all screens that show it.</summary>
public static class MailInfoExtension
{
    /// <summary>Mail template for the end of a season in the Peak Arena. The server sends the player's points, but the text shows the player's tier.</summary>
    private const int _peakSeasonTemplateId = 80001;

    /// <summary>Whether the mail contains gifts that the player hasn't claimed yet.</summary>
    public static bool HasGifts(this MAIL_INFO mail) => !mail.MailStatus.GotFlag && mail.ItemData.Count + mail.ResourceData.Count > 0;

    /// <summary>Returns the items and the resources that the mail contains.</summary>
    public static IEnumerable<QuestReward> MergeRewardItem(this MAIL_INFO mail) => RewardCells.ToRewards(mail.ItemData, mail.ResourceData);

    public static string GetTitle(this MAIL_INFO mail) => mail.NameArgs.Count > 0 ? Label.Escape(mail.NameArgs[0].Value) : TextIfAny(mail.Name);

    /// <summary>Returns a mail's text. In mails from the game, arguments can be text ids.</summary>
    public static string GetBody(this MAIL_INFO mail)
    {
        IEnumerable<string> values = mail.DescArgs.Select(static value => Label.Escape(value.Value));
        if ((MAIL_TYPE)mail.Type != MAIL_TYPE.MtSystem)
        {
            return TextIfAny(mail.Desc, [.. values]);
        }
        if (mail.TemplateId == _peakSeasonTemplateId && int.TryParse(mail.DescArgs.FirstOrDefault()?.Value, out var points))
        {
            // The raid tiers have the first numbers, and those of the Peak Arena the next ones.
            var arenas = SchemeMgr.singleton.GetArenaInfoMgr();
            var raidTierCount = arenas.GetPeakArenaClassInfoCount(); // raids have as many tiers as the Peak Arena
            var peakTierNumber = arenas.GetPeakArenaClassId(points).ClassId + 1;
            values = [(raidTierCount + peakTierNumber).ToString()];
        }
        else if (mail.IntDescArgs.Count > 0)
        {
            values = mail.IntDescArgs.Select(static value => TextIfAny((int)value.Value));
        }
        var body = TextIfAny(mail.Desc, [.. values]);
        return body == "" ? Text(SharedTexts.Rewards) : body;
    }
}
