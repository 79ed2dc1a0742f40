namespace Vantor.UI.Battle;

/// <summary>A tip that announces a round of the Homeland Defence for a few seconds.</summary>
public sealed class HomeLandDefenseTip : UIBase_Info
{
    /// <summary>Seconds for which the tip is visible.</summary>
    private const float showTime = 5;

    /// <summary>Whether the tip is visible and will close by itself.</summary>
    private bool beginCount;

    /// <summary>Seconds for which the tip has been visible.</summary>
    private float countTime;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.HomeLandDefenseTip_prefab;

    public override bool LetsClicksPass => true;

    public void ShowTip(int round)
    {
        const int roundBeginsText = 90033;
        beginCount = true;
        Controls.Get<Label>("Text_Tip").Text = Text(roundBeginsText, round.ToString());
    }

    protected override void Frame()
    {
        if (beginCount && (countTime += Time.Delta) >= showTime)
        {
            beginCount = false;
            countTime = 0;
            Close();
        }
    }
}
