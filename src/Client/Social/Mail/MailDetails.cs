using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Mail;

/// <summary>Shows the full text of a mail and its gifts, on the skin <c>MailContent</c>.</summary>
public sealed class MailDetails : SkinPart
{
    private const int _subjectText = 94006;

    private MAIL_INFO _mail = new();
    private List<QuestReward> rewardInfoList = [];

    /// <param name="isAlone">Whether the mail is shown by itself, outside the mailbox.</param>
    public void Show(MAIL_INFO mail, bool isAlone = false)
    {
        _mail = mail;
        var isSystem = (MAIL_TYPE)mail.Type == MAIL_TYPE.MtSystem;
        var sender = (isSystem, isAlone) switch
        {
            (true, false) when mail.FromName != 0 => Text(mail.FromName),
            (true, _) => Text(SharedTexts.SystemAsSender),
            (false, true) => $"{mail.FromUserId}", // outside the mailbox, players are shown by their id
            _ => Label.Escape(mail.FromUserName),
        };
        var title = mail.GetTitle();
        if (isAlone || !isSystem)
        {
            title = Text(_subjectText) + title;
        }
        Controls.Get<Label>("Text_Title").Text = title == "" ? sender : title;
        Controls.Get<Label>("Text_Send").Text = Text(SharedTexts.From) + sender;
        Controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime4(mail.SendTime);
        Controls.Get<Label>("Text_Content").Text = mail.GetBody();
        Controls.Get<ScrollView>("SV_Letter").Halt();
        Controls.Get<ScrollView>("SV_Letter").Content!.AnchoredPosition = Vector2.Zero;

        rewardInfoList = [.. mail.MergeRewardItem()];
        Controls.Get("GO_Reward").SetActive(rewardInfoList.Count > 0);
        Controls.Get<InfiniteScrollView2>("RewardContentSV").Init(rewardInfoList.Count, GoodsItem.Template);
    }

    protected override void Created() => Controls.Get<InfiniteScrollView2>("RewardContentSV")._OnItemShow += OnRewardShow;

    private void OnRewardShow(SceneObject cell, int index)
    {
        var goods = cell.GetOrAddComponent<GoodsItem>(static added => added.ExplainOnClick());
        goods.InitItem(index, rewardInfoList[index].ItemId, rewardInfoList[index].Num);
        goods.SetGotFlag(_mail.MailStatus.GotFlag);
    }
}
