namespace Vantor.UI.Compents.Hero;

/// <summary>The names, descriptions and icons of heroes' roles in battle, such as healer. In tables and skins, a role is called a position.</summary>
internal static class HeroRoles
{
    /// <summary>From this role on, the text ids of names and descriptions alternate.</summary>
    private const int _firstNewRole = 20;

    public static Sprite? IconOf(int role) => UIResourcesMgr.GetInstance().GetHeroPosPosIcon(role);

    public static string NameOf(int role) => Text(role < _firstNewRole ? 20089 + role : 6559 + (2 * role));

    public static string DescriptionOf(int role) => Text(role < _firstNewRole ? 20074 + role : 6560 + (2 * role));

    /// <summary>Shows one slot per role, and hides the others. The names of the slots end with numbers from 1.</summary>
    public static void Fill(Transform parent, string slotName, List<byte> roles, Action<SceneObject, int> show)
    {
        var slots = 0;
        for (; parent.Find($"{slotName}{slots + 1}") is var slot && slot != null; slots++)
        {
            slot.Owner.SetActive(slots < roles.Count);
            if (slots < roles.Count)
            {
                show(slot.Owner, roles[slots]);
            }
        }
        if (slots < roles.Count)
        {
            Log.Error("Hero Position数量超出"); // "Too many positions."
        }
    }
}
