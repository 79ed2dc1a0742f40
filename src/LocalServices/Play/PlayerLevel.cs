namespace Vantor.LocalServices;

/// <summary>Raises the player's level when the player has gained enough experience.</summary>
internal sealed class PlayerLevel(Session session)
{
    /// <summary>Number of levels between two mails that congratulate the player.</summary>
    private const int _levelsBetweenMails = 5;
    private const int _gemsInMail = 10;

    private MSG_DBSERVER_ROLEINFO Role => session.Player.Role;

    /// <summary>Lowers the player's level to the highest one in the table. Raises it again when the table has more levels.</summary>
    public void LimitToTable()
    {
        var levels = session.Tables.Get<AccountInfoList>()._List;
        if (levels.Count > 0)
        {
            var highest = levels.Keys.Max();
            // MissingLevels keeps a level that the table lacks, and returns it when the table has it again.
            Role.Level = (uint)session.Player.MissingLevels.Limit("player", new((int)Role.Level), level => level <= highest).Number;
        }
    }

    /// <summary>Raises the player's level as far as the experience allows. To be called when the player has gained experience.</summary>
    public void Raise()
    {
        const int experience = (int)ResourceType.RT_AccountExp;
        var levels = session.Tables.Get<AccountInfoList>()._List;
        while (levels.TryGetValue((short)(Role.Level + 1), out var next) && Role.Resource[experience] >= next.EXP)
        {
            Role.Resource[experience] -= next.EXP;
            Role.Level++;
            session.Send(new MSG_RESP_UPDATERESOURCE { ResType = experience, ResValue = Role.Resource[experience] });
            session.Send(new MSG_UPDATE_ACCOUNT_LEVEL { Level = Role.Level });
            session.Offers.OfferGifts(TrigerType.LvUpgrade, (int)Role.Level);
            session.LevelGifts.Give(Role.Level);
            session.PeakPass.SendPass(); // the new level can unlock the pass of the Peak Arena
            if (Role.Level % _levelsBetweenMails == 0)
            {
                const int mailTitleText = 682016;
                const int levelReachedText = 682017;
                session.Mails.Send(mailTitleText, levelReachedText, [Purse.Resource(ResourceType.RT_Gem, _gemsInMail)], Role.Level.ToString());
            }
        }
    }
}
