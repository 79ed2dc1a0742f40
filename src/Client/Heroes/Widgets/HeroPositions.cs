namespace Vantor.UI.Compents.Hero;

/// <summary>The names of the roles that heroes play, and the slots that show them.</summary>
internal static class HeroPositions
{
    /// <summary>From here on, name and description stand side by side among the texts.</summary>
    private const int _firstNew = 20;

    public static Sprite? IconOf(int position) => UIResourcesMgr.GetInstance().GetHeroPosPosIcon(position);

    public static string NameOf(int position) => Text(position < _firstNew ? 20089 + position : 6559 + (2 * position));

    public static string DescriptionOf(int position) => Text(position < _firstNew ? 20074 + position : 6560 + (2 * position));

    /// <summary>Shows as many slots, numbered from 1 on, as there are positions.</summary>
    public static void Fill(Transform place, string slotName, List<byte> positions, Action<SceneObject, int> show)
    {
        var slots = 0;
        for (; place.Find($"{slotName}{slots + 1}") is var slot && slot != null; slots++)
        {
            slot.Owner.SetActive(slots < positions.Count);
            if (slots < positions.Count)
            {
                show(slot.Owner, positions[slots]);
            }
        }
        if (slots < positions.Count)
        {
            Log.Error("Hero Position数量超出");
        }
    }
}
