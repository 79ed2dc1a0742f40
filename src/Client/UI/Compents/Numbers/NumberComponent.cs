namespace Vantor.UI.Compents;

/// <summary>A number over an entity in a battle: damage, healing or a miss. Needs a renderer with the shader Number.</summary>
[ForContent]
public sealed class NumberComponent : Component
{
    private static readonly PropertyId _input = "_Input";
    private static readonly PropertyId _glyphs = "_Matrix44";

    /// <summary>The four letters of the word "Miss", numbered from 0. The shader contains their positions in the texture.</summary>
    private static readonly Matrix4x4 _miss = new() { M12 = 1, M13 = 2, M14 = 3 };

    /// <summary>The digits and signs, with the indexes by which the shader finds them in its texture.</summary>
    private static readonly Dictionary<char, int> _digits = "0123456789-+".Index().ToDictionary(static pair => pair.Item, static pair => pair.Index);

    private static readonly Color _darkInk = Color.Parse("#1B233D");

    private static readonly Dictionary<ShowType, NumberColor> _colors = new()
    {
        [ShowType.Common] = new(new(1, 0.9f, 0.66f), new(1, 1, 1), _darkInk, _darkInk),
        [ShowType.Loss] = new(new(1, 0.2f, 0.16f), new(1, 0.6f, 0.5f), _darkInk, _darkInk),
        [ShowType.Skill] = new(new(1, 0.66f, 0.08f), new(1, 0.95f, 0.4f), new(0.25f, 0.08f, 0), new(0.25f, 0.08f, 0)),
        [ShowType.Treatment] = new(new(0.24f, 0.8f, 0.26f), new(0.8f, 1, 0.56f), new(0, 0.2f, 0.06f), new(0, 0.2f, 0.06f)),
        [ShowType.Crit] = new(new(1, 0.22f, 0.06f), new(1, 0.86f, 0.2f), new(0.3f, 0.02f, 0), new(0.3f, 0.02f, 0)),
        [ShowType.Miss] = new(new(0.61f, 1, 0.89f), new(0.5f, 0.53f, 0.74f), Color.Clear, Color.Clear),
    };

    /// <summary>Kind of the number, from <c>content</c> or from <see cref="Set"/>.</summary>
    public ShowType eShowType;
    public string number = "0";

    /// <summary>Animates <see cref="alpha"/> and <see cref="timeOffset"/>. Without an animator, they are only read when the number is set.</summary>
    public Animator? anim;

    public float alpha = 1;

    /// <summary>Position of the gleam that passes over the number, from 0 to 1.</summary>
    public float timeOffset;

    private PropertyBlock? matBlock;
    private Renderer? render;

    /// <summary>Index of the last character, which the shader needs.</summary>
    private int _lastIndex;

    /// <param name="matBlock">Any property block. All numbers can share one, because each renderer copies its values.</param>
    public void Set(ShowType eShowType, string num, PropertyBlock? matBlock = null)
    {
        NumberGlyphs.EnsureTexture();
        this.matBlock = matBlock == null ? new PropertyBlock() : matBlock;
        this.eShowType = eShowType;
        number = num;
        _lastIndex = (eShowType == ShowType.Miss ? "Miss" : num).Length - 1;
        render = GetComponent<Renderer>()!;
        render.GetPropertyBlock(this.matBlock);
        var colors = _colors[eShowType];
        this.matBlock.SetColor("_TextColorA", colors.txtA);
        this.matBlock.SetColor("_TextColorB", colors.txtB);
        this.matBlock.SetColor("_OutlineColorA", colors.outlineA);
        this.matBlock.SetColor("_OutlineColorB", colors.outlineB);
        this.matBlock.SetMatrix(_glyphs, GetNumMatrix(eShowType, num));
        WriteInput();
    }

    /// <summary>Returns the characters as the shader expects them: their indexes in the texture.</summary>
    public static Matrix4x4 GetNumMatrix(ShowType eShowType, string num) =>
        eShowType == ShowType.Miss ? _miss : NumberGlyphs.Arrange(num, _digits);

    /// <summary>Returns the number with which the shader tells the kinds apart: 1 is drawn larger, 2 is the word for a miss.</summary>
    public static int GetInputType(ShowType eShowType) => eShowType switch
    {
        ShowType.Miss => 2,
        ShowType.Crit => 1,
        _ => 0,
    };

    protected override void Created()
    {
        if (anim == null)
        {
            anim = GetComponent<Animator>();
        }
    }

    protected override void Started()
    {
        if (matBlock == null)
        {
            Set(eShowType, number);
        }
    }

    protected override void LateFrame()
    {
        if (anim != null && matBlock != null)
        {
            render!.GetPropertyBlock(matBlock);
            WriteInput();
        }
    }

    /// <summary>Sends the shader the values that an animator can change.</summary>
    private void WriteInput()
    {
        matBlock!.SetVector(_input, new Vector4(GetInputType(eShowType), timeOffset, _lastIndex, alpha));
        render!.SetPropertyBlock(matBlock);
    }
}
