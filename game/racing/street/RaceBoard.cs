using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.World;

namespace Game.Racing;

/// <summary>A board at the start that tells who was fastest here, and where the player stands among them.</summary>
public sealed class RaceBoard : Component
{
    public const float Size = 0.82f;

    /// <summary>From the kerb. The board is wider than the pavement, and so stands athwart.</summary>
    private const float Aside = 2.4f, Turn = 0.9f;
    /// <summary>Metres by which its footings lift it above the heads of those who walk below.</summary>
    private const float Lift = 0.45f;
    /// <summary>On the rivals' side it stands behind their cars.</summary>
    private const float AheadOnTheLeft = 24, AheadOnTheRight = 32;
    /// <summary>Metres to the next stop from which on the board hides nothing there.</summary>
    private const float RoomForStops = 12;

    private const float ReadFrom = 90;
    /// <summary>The dark field of the model.</summary>
    private const float HalfWidth = 2.85f, Middle = 3.55f, Face = 0.17f;
    /// <summary>Of the model, from its middle to its posts.</summary>
    private const float PostsAt = 3.03f, PostHeight = 6, FieldHeight = 3.7f;
    private const float HeadSize = 0.5f, RowSize = 0.44f, RowHeight = 0.56f;

    /// <summary>It is written a word in each frame on the way there, and done before it can be read.</summary>
    private const float WrittenFrom = ReadFrom + 40;

    private SceneObject? _writing;
    private IEnumerator<MeshData>? _words;
    private MeshJoiner _letters = new("unlit");

    public required RaceRecords Records { get; init; }
    public required UiText Title { get; init; }

    /// <summary>On the kerb where it hides the street from nobody who stops there for a job.</summary>
    public static (Vector3 Position, float Yaw) PlaceFor(Way course, CityPlan plan)
    {
        var left = On(-1, AheadOnTheLeft);
        var right = On(1, AheadOnTheRight);
        return RoomAt(left.Position) >= RoomAt(right.Position) ? left : right;

        float RoomAt(Vector3 kerb) => MathF.Min(RoomForStops, plan.Places
            .Where(static place => place.Kind.IsDeliveryStop())
            .Min(place => Vector3.Distance(place.Position, kerb)));

        (Vector3 Position, float Yaw) On(int side, float ahead)
        {
            var (at, way) = course.At(ahead);
            at += Rotations.RightOf(way) * (side * (plan.Routes.Nearest(at).Road.Width / 2 + Aside));
            // Turned a little towards those who line up.
            return (plan.OnGround(at.X, at.Z) + Vector3.UnitY * Lift, Rotations.YawOf(way) - side * Turn);
        }
    }

    public void WriteAnew()
    {
        _writing?.Destroy();
        _writing = null;
        _words = null;
    }

    protected override void OnCreated()
    {
        Object.Add(new ModelRenderer("goods/race_board")).Look.Still = true;
        var footings = new MeshJoiner("solid");
        foreach (var side in (int[])[-1, 1])
        {
            footings.Add(Shapes.Box(new(1.1f, 2 * Lift / Size, 1.4f), new(Colours.Linear("concrete"), 1)), Matrix4x4.CreateTranslation(side * PostsAt, -Lift / Size, -0.1f));
            Object.Add(new BoxCollider { Center = new(side * PostsAt, PostHeight / 2 - Lift, 0), Size = new(0.5f, PostHeight, 0.5f), Surface = Surface.Metal });
        }
        Object.Add(new StaticMeshRenderer(new StaticMesh(footings.ToMesh())));
        Object.Add(new BoxCollider { Center = new(0, Middle, 0), Size = new(2 * HalfWidth, FieldHeight, 0.4f), Surface = Surface.Metal });
        LocalizationResource.OnLanguageChanged += _ => WriteAnew();
    }

    protected override void OnFrame()
    {
        if (_writing is not null || Vector3.DistanceSquared(Cameras.View.Position, Transform.Position) > WrittenFrom * WrittenFrom) return;
        if (_words is null) (_words, _letters) = (Words().GetEnumerator(), new("unlit"));
        if (_words.MoveNext()) _letters.Add(_words.Current, Transform.WorldMatrix);
        else PutUp();
    }

    private void PutUp()
    {
        var mesh = new StaticMesh(_letters.ToMesh()) { CastsShadow = false, VisibleTo = ReadFrom };
        _writing = new SceneObject("Times", Object);
        _writing.Add(new StaticMeshRenderer(mesh));
        (_words, _letters) = (null, new("unlit"));
    }

    private IEnumerable<MeshData> Words()
    {
        yield return Word(Title.Now, 0, 0, HeadSize, TextAlign.Centre, "ui_gold");
        var row = 1;
        foreach (var record in Records.Near())
        {
            var colour = record.IsPlayer ? "ui_gold" : "white";
            yield return Word(record.Place.ToString(), row, -HalfWidth + 0.55f, RowSize, TextAlign.End, colour);
            yield return Word(record.Name.GetText(), row, -HalfWidth + 0.85f, RowSize, TextAlign.Start, colour);
            yield return Word(record.Time, row++, HalfWidth, RowSize, TextAlign.End, colour);
        }
    }

    private static MeshData Word(string text, int line, float x, float size, TextAlign align, string colour)
    {
        var word = Lettering.Write(text, size, new(Colours.Linear(colour), 1), align);
        var at = new Vector3(x, Middle + (2.5f - line) * RowHeight, Face);
        return word with { Positions = Array.ConvertAll(word.Positions, position => position + at) };
    }
}
