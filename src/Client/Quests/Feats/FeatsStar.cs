namespace Vantor.UI.Account;

/// <summary>The badge of a grade that players reach through feats: for "Captain 3", the emblem of the rank Captain and three stars.</summary>
public sealed class FeatsStar : SkinPart
{
    private const string _folder = "UI/Account/Feats/Sprite/Feats/";
    private const int _starCount = 5;

    /// <param name="RankId">The rank, from 1; 0 if the player has no grade.</param>
    /// <param name="LevelId">The step within the rank: the number of stars that aren't grey.</param>
    public void Show(int RankId, int LevelId)
    {
        Controls.Get<Image>("Image_Base").Sprite = UIResourcesMgr_Base.GetIconFromPath(_folder, RankId > 0 ? "B1.png" : "B0.png");
        Controls.Get("GO_Star").SetActive(RankId > 0);
        Controls.Get("Image_Star").SetActive(RankId > 0);
        if (RankId > 0)
        {
            Controls.Get<Image>("Image_Star").Sprite = UIResourcesMgr_Base.GetIconFromPath(_folder, $"F{RankId}.png");
            Controls.Get<Label>("Text_Star").Text = RankId.ToString();
            for (var i = 1; i <= _starCount; i++)
            {
                var star = Controls.Get<Image>($"Image_Star{i}");
                star.Sprite = UIResourcesMgr_Base.GetIconFromPath(_folder, $"s{RankId}.png");
                star.SetGrey(LevelId < i);
            }
        }
    }
}
