namespace Vantor.UI.Arena.Showdown;

/// <summary>Shows a team's heroes as a row of small portraits.</summary>
internal static class HeroHeads
{
    public static void Show(SceneObject row, IEnumerable<int> heroIds)
    {
        var template = ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.ChallengeItem_HeroHead_prefab.LoadTemplate();
        foreach (var heroId in heroIds)
        {
            SceneObject.Instantiate(template, row.Transform).AddComponent<ChallengeItem_HeroHead>().SetHeadIcon(heroId);
        }
    }
}
