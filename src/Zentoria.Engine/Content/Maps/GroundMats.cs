namespace Zentoria.Engine.Content.Maps;

/// <summary>Lays tatami: lying and standing mats in turn, half a mat where one tile is left over.</summary>
static class GroundMats
{
    public static Dictionary<(int Column, int Row), string> Lay(MapGround ground)
    {
        var mats = new Dictionary<(int Column, int Row), string>();
        for (var row = 0; row < ground.Rows; row++)
            for (var column = 0; column < ground.Columns; column++)
                if (IsFree(column, row)) LayOne(column, row);
        return mats;

        bool IsFree(int column, int row) =>
            column >= 0 && column < ground.Columns && row >= 0 && row < ground.Rows
            && ground.Sign(column, row) == GroundRules.Mat && !mats.ContainsKey((column, row));

        void LayOne(int column, int row)
        {
            var standing = Behind(row, y => ground.Sign(column, y)) % 3 == 1 && Behind(column, x => ground.Sign(x, row)) % 3 == 0;
            if (standing ? !Standing() && !Lying() : !Lying() && !Standing()) return;

            bool Lying() => LayPair((column + 1, row), "tiles/tatami_w", "tiles/tatami_e");
            bool Standing() => LayPair((column, row + 1), "tiles/tatami_n", "tiles/tatami_s");
            bool LayPair((int Column, int Row) second, string one, string two)
            {
                if (!IsFree(second.Column, second.Row)) return false;
                mats[(column, row)] = one;
                mats[second] = two;
                return true;
            }
        }
    }

    /// <summary>How many mat tiles lie without a gap before this one.</summary>
    static int Behind(int from, Func<int, char> sign)
    {
        var count = 0;
        while (from - count > 0 && sign(from - count - 1) == GroundRules.Mat)
            count++;
        return count;
    }
}
