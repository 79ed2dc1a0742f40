using System.Collections;
using Vantor.Game.GameResources;

namespace Vantor.Game.Map;

/// <content>
/// The part about links: models that appear where an approaching island touches others. They have the user id of the island's owner as their name, and
/// disappear when this player is defeated.
/// </content>
public sealed partial class MapFight
{
    /// <summary>Seconds until the links appear.</summary>
    private const float _linkDelay = 1.5f;

    /// <summary>Asset number of the shortest link. Those of the three longer ones follow it.</summary>
    private const int _firstLinkModel = 232;

    /// <summary>Returns the point where an approaching island will touch others, and shows links there a moment later. Null if it won't touch any.</summary>
    private Vector3? GetContact(ulong userId)
    {
        var contacts = mapData.GetHandover(dir, userId); // for each building that touches others, the cells where it does
        if (!isArena)
        {
            StartRoutine(ShowLinks(contacts, userId, dir));
        }
        if (contacts.Count == 0)
        {
            return null;
        }
        var middle = contacts[0].Aggregate(Vector2.Zero, static (sum, cell) => sum + cell) / contacts[0].Count * gridSize;
        return new Vector3(middle.X, 0, middle.Y);
    }

    /// <summary>Shows a link for each list of touching cells, after a short delay.</summary>
    /// <param name="side">The side from which the island comes. The field <see cref="dir"/> can change before the links appear.</param>
    private IEnumerator ShowLinks(List<List<Vector2>> contacts, ulong userId, int side)
    {
        yield return Wait.Seconds(_linkDelay);
        foreach (var cells in SceneController.IsOpen(this) ? contacts : [])
        {
            var link = ResourcesMgr.GetGrid(LinkOf(cells.Count), GetOrCreateArrowParent().Transform); // links and arrows have one parent
            link.Name = userId.ToString();
            link.Transform.Position = new Vector3(cells[0].X * gridSize.X, 0, cells[0].Y * gridSize.Y);
            link.Transform.EulerAngles = new Vector3(0, (side - _firstDirection) * 90, 0); // a quarter turn for each side after the left one
            // On the right and the lower side, the link points from the last touching cell to the first one. So it must begin behind the last cell.
            if (side >= (int)E_Direction.Right)
            {
                link.Transform.Position -= link.Transform.Forward * (cells.Count * gridSize.X);
            }
        }
    }

    /// <summary>Hides the links of a defeated player; all links if the player's island was the attacked one.</summary>
    private void HideLinks(ulong userId)
    {
        if (battleData?.homeDics.GetValueOrDefault(E_Direction.Middle).userID == userId)
        {
            HideBorder(); // hides all links and arrows
        }
        else
        {
            SetDir(userId.ToString(), isShown: false); // hides the links with this name
        }
    }

    /// <summary>Returns the asset number of the link for a number of touching cells.</summary>
    private static int LinkOf(int cells) => _firstLinkModel + Math.Clamp((cells / 2) - 1, 0, 3);
}
