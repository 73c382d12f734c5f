/*
 * Lays the visible children out in equal cells, as large as the largest wish among them. Measuring
 * and arranging both start from Cell; measuring adds up cells and gaps, while arranging keeps only
 * the cell's height and divides the real width evenly. Hidden children take no cell.
 */
namespace Engine.UI;

/// <summary>Cells of one size, line by line.</summary>
public sealed class Grid(int columns, float gap = 14) : Widget
{
    public int Columns { get; set; } = columns;

    /// <summary>A last line that is not full stands in the middle.</summary>
    public bool CentresLast { get; init; }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var cell = Cell(room);
        var count = Children.Count(child => child.Visible);
        // Rounds up: 7 children in 3 columns give (7 + 2) / 3 = 3 lines.
        var lines = (count + Columns - 1) / Columns;
        // Without visible children there are 0 lines and the sum would be -gap, hence the floor at
        // 0.
        return new(cell.X * Columns + gap * (Columns - 1), MathF.Max(0, cell.Y * lines + gap * (lines - 1)));
    }

    protected override void Arrange(Rect content)
    {
        var cell = Cell(content.Size);
        cell.X = (content.Width - gap * (Columns - 1)) / Columns;
        var index = 0;
        var count = Children.Count(static child => child.Visible);
        var inLast = count % Columns;
        foreach (var child in this)
        {
            if (!child.Visible) continue;
            var (line, column) = (index / Columns, index % Columns);
            // A full last line has inLast 0, so no index reaches the condition and Columns holds.
            var columnsHere = CentresLast && index >= count - inLast ? inLast : Columns;
            if (Mirrored) column = columnsHere - 1 - column;
            // Half of the empty columns goes before the line: 2 children in 3 columns start at
            // 0.5.
            var place = new Vector2(column + (Columns - columnsHere) / 2f, line) * (cell + new Vector2(gap));
            child.Place(new(content.Position + place, cell), Mirrored);
            index++;
        }
    }

    private Vector2 Cell(Vector2 room)
    {
        var widest = (room.X - gap * (Columns - 1)) / Columns;
        var cell = Vector2.Zero;
        foreach (var child in this)
        {
            if (child.Visible) cell = Vector2.Max(cell, child.Measure(new(widest, room.Y)));
        }
        return cell;
    }
}
