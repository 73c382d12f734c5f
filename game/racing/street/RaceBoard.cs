using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Foundation;

namespace Game.Racing;

/// <summary>A board at the start that tells who was fastest here, and where the player stands among them.</summary>
public sealed class RaceBoard : Component
{
    private const float ReadFrom = 90;
    /// <summary>The dark field of the model.</summary>
    private const float HalfWidth = 2.85f, Middle = 3.55f, Face = 0.17f;
    private const float HeadSize = 0.5f, RowSize = 0.44f, RowHeight = 0.56f;

    private SceneObject? _writing;

    public required RaceRecords Records { get; init; }
    public required UiText Title { get; init; }

    public void WriteAnew()
    {
        _writing?.Destroy();
        _writing = null;
    }

    protected override void OnCreated()
    {
        Object.Add(new ModelRenderer("goods/race_board")).Look.Still = true;
        LocalizationResource.OnLanguageChanged += _ => WriteAnew();
    }

    protected override void OnFrame()
    {
        if (_writing is null && Vector3.DistanceSquared(Cameras.View.Position, Transform.Position) < ReadFrom * ReadFrom) Write();
    }

    private void Write()
    {
        var letters = new MeshJoiner("unlit");
        Put(Title.Now, 0, 0, HeadSize, TextAlign.Centre, "ui_gold");
        var row = 1;
        foreach (var record in Records.Near())
        {
            var colour = record.IsPlayer ? "ui_gold" : "white";
            Put(record.Place.ToString(), row, -HalfWidth + 0.55f, RowSize, TextAlign.End, colour);
            Put(record.Name.GetText(), row, -HalfWidth + 0.85f, RowSize, TextAlign.Start, colour);
            Put(RaceTexts.Format(record.Seconds), row++, HalfWidth, RowSize, TextAlign.End, colour);
        }
        var mesh = new StaticMesh(letters.ToMesh()) { CastsShadow = false, VisibleTo = ReadFrom };
        _writing = new SceneObject("Times", Object);
        _writing.Add(new StaticMeshRenderer(mesh));

        void Put(string text, int line, float x, float size, TextAlign align, string colour)
        {
            var at = new Vector3(x, Middle + (2.5f - line) * RowHeight, Face);
            letters.Add(Lettering.Write(text, size, new(Colours.Linear(colour), 1), align), Matrix4x4.CreateTranslation(at) * Transform.WorldMatrix);
        }
    }
}
