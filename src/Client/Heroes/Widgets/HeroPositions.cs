namespace Vantor.UI.Compents.Hero;

/// <summary>The names, descriptions and icons of the roles of heroes, and the slots that show them.</summary>
internal static class HeroPositions
{
    /// <summary>The first role whose text ids of name and description are consecutive.</summary>
    private const int _firstNewRole = 20;

    public static Sprite? IconOf(int position) => UIResourcesMgr.GetInstance().GetHeroPosPosIcon(position);

    // The names and descriptions of older roles are in two separate ranges of text ids. Those of newer roles alternate.
    public static string NameOf(int position) => Text(position < _firstNewRole ? 20089 + position : 6559 + (2 * position));

    public static string DescriptionOf(int position) => Text(position < _firstNewRole ? 20074 + position : 6560 + (2 * position));

    /// <summary>Shows one slot per role, and hides the others. The names of the slots end with numbers from 1.</summary>
    public static void Fill(Transform parent, string slotName, List<byte> positions, Action<SceneObject, int> show)
    {
        var slots = 0;
        for (; parent.Find($"{slotName}{slots + 1}") is var slot && slot != null; slots++)
        {
            slot.Owner.SetActive(slots < positions.Count);
            if (slots < positions.Count)
            {
                show(slot.Owner, positions[slots]);
            }
        }
        if (slots < positions.Count)
        {
            Log.Error("Hero Position数量超出"); // "Too many positions."
        }
    }
}
