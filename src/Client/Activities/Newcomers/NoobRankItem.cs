using RankMsg;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Activity;

/// <summary>A row with a newcomer and the stage that the newcomer has reached.</summary>
public sealed class NoobRankItem : SkinPart
{
    private const int _medalCount = 3;

    /// <summary>Divisor that separates chapter and stage in a stage's id: 100312 is stage 12 of chapter 3.</summary>
    private const int _twoDigits = 100;

    private ulong _user;
    private ModuleType _cardType;

    /// <param name="isOwn">Whether this is the player's own row below the list.</param>
    /// <param name="cardType">The kind of player card that opens when the row is clicked.</param>
    public void Show(NOOB_ROLE_INFO entry, bool isOwn, ModuleType cardType)
    {
        (_user, _cardType) = (entry.UserId, cardType);
        var hasMedal = entry.Rank < _medalCount; // ranks are counted from 0
        Controls.Get("GO_Base").SetActive(true);
        Controls.Get("Image_Base").SetActive(!isOwn);
        Controls.Get("Image_Rank").SetActive(hasMedal);
        if (hasMedal)
        {
            Controls.Get<Image>("Image_Rank").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/flag", $"flag{entry.Rank}.png");
        }
        Controls.Get<Label>("Text_Rank").Text = hasMedal ? "" : (entry.Rank + 1).ToString();
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(entry.Face);
        Controls.Get<Label>("Text_Name").Text = Label.Escape(entry.Name);
        var stageId = entry.RaidsStage; // despite its name, a stage of the expedition
        Controls.Get<Label>("Text_Stage").Text = $"{stageId / _twoDigits % _twoDigits}-{stageId % _twoDigits}";
    }

    /// <summary>Hides the row's content. Used while the row's newcomer isn't loaded.</summary>
    public void Clear() => Controls.Get("GO_Base").SetActive(false);

    protected override void Created() => Controls.OnClick("GO_Base", () => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_user, _cardType));
}
