Console.WriteLine("Zentoria");
