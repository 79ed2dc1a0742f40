using System.Globalization;
using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Account;

namespace Vantor.UI.KingExp;

/// <content>The part for the features that the next stages of the chapter unlock. A click opens the list of all features and rewards.</content>
public sealed partial class KingExpPanel
{
    private const int _maxNotices = 4;

    /// <summary>Shows the next features, each with the stage that unlocks it.</summary>
    private void SetInfoFunctioNotice()
    {
        var ahead = from stage in expStageInfoDic.Values
                    where stage.StageId > Expedition.GetCurStage()
                    from feature in stage.FunId.Split(',', StringSplitOptions.RemoveEmptyEntries)
                    select (Feature: int.Parse(feature, CultureInfo.InvariantCulture), Stage: KingExpeditionSys.StageNumber(stage.StageId));
        var notices = ahead.Take(_maxNotices).ToList();
        for (var i = 0; i < _maxNotices; i++)
        {
            var cell = Controls.Get($"FunctioNoticeItem{i + 1}");
            cell.SetActive(i < notices.Count);
            if (i < notices.Count)
            {
                FunctionNoticePanel_Item.ShowExpStage(cell, notices[i].Feature, notices[i].Stage);
            }
        }
        // Despite its name, CheckFuncionOpenRewardOver is false before the first victory, and once the rewards for all features are claimed.
        Controls.Get("FunctioNotice").SetActive(
            PlayerSys.GetInstance().CheckFunctionOpened(Feature.FeaturePreview) && GuideSys.GetInstance().CheckFuncionOpenRewardOver());
    }
}
